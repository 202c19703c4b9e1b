/*
 * Answers a call to update the log's interface with NotBuilt.Yet.
 */
namespace Zelmar;

public partial class objectiveLogSystem : Component
{
    public void updateUIElements() => NotBuilt.Yet();
}
