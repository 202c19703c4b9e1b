/*
 * Offers a one-argument money change, which calls NotBuilt.Yet().
 */
namespace Zelmar;

/// <summary>A character's money.</summary>
public class currencySystem : Component
{
    public void increaseTotalMoneyAmount(float extraValue) => NotBuilt.Yet();
}
