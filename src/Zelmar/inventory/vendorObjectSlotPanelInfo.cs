/*
 * Declares a component without any state or behaviour of its own.
 */
namespace Zelmar;

public class vendorObjectSlotPanelInfo : Component
{
}
