namespace Felthaven.Game.Rewards;

/// <summary>The level that the player has just reached, for the pop-up after the match.</summary>
public sealed class LevelupPopupModel : MenuModel<LevelupPopupModel>
{
    public int NewLevel { get; private set; }

    public void GainNewLevel(int level)
    {
        NewLevel = level;
        QueueManager.QueueLevelUp();
    }
}
