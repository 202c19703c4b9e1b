/*
 * An empty component that adds no state or behaviour of its own.
 */
namespace Zelmar;

public class inventoryBankManager : Component
{
}
