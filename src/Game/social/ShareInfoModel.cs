namespace Felthaven.Game.Social;

/// <summary>What the player tells others about.</summary>
public sealed class ShareInfoModel : MenuModel<ShareInfoModel>
{
    public GameMode CurrGameMode { get; private set; }

    /// <summary>Where the match was won.</summary>
    public string CurrentRoomName { get; private set; } = "";

    public int WonAmount { get; private set; }

    public void SetWinnerInfo(GameMode game, string room, int amount) => (CurrGameMode, CurrentRoomName, WonAmount) = (game, room, amount);
}
