/*
 * Holds the figures that go into the texts a player shares. Each setter replaces one group of
 * values, and nothing here clears them, so they stay until the next call for that group. The text
 * properties build their wording from the current values whenever they are read. Call the matching
 * setter before reading, or the text describes an earlier event or the starting values.
 */
namespace Felthaven.Game.Social.Sharing;

/// <summary>Details for the texts that a player shares.</summary>
public sealed class ShareInfoModel : MenuModel<ShareInfoModel>
{
    /// <summary>Where won money came from.</summary>
    public enum MoneySource
    {
        Roulette,
        Hilo,
        FreeCoin,
    }

    public enum PrizeType
    {
        Coin,
        Cash,
        FreeSpin,
    }

    public MoneySource CurrMoneySource { get; private set; }

    public PrizeType MinigamePrizeType { get; private set; }

    /// <summary>
    /// Stays 0 until SetMinigameInfo, which sets source, prize kind and amount together so that
    /// they describe the same win.
    /// </summary>
    public int EarnedAmount { get; private set; }

    public int Level { get; private set; }

    public GameMode CurrGameMode { get; private set; }

    /// <summary>The room in which the match was won.</summary>
    public string CurrentRoomName { get; private set; } = "";

    public int WonAmount { get; private set; }

    public string MyLeagueName { get; private set; } = "";

    public int MyLeagueRank { get; private set; }

    /// <summary>The player's rank among friends, after overtaking one of them.</summary>
    public int MyRank { get; private set; }

    /// <summary>
    /// FreeCoin takes the last arm, and so would a source added later without an arm of its own.
    /// </summary>
    public string MoneySourceText => CurrMoneySource switch
    {
        MoneySource.Roulette => Texts.Get(Say.Roulette) + Texts.Get(Say.Game),
        MoneySource.Hilo => Texts.Get(Say.HiLo) + Texts.Get(Say.Game),
        _ => Texts.Get(Say.FreeGold) + Texts.Get(Say.Gift),
    };

    /// <summary>
    /// FreeSpin has no arm of its own: whatever is neither Coin nor Cash reads as free spins.
    /// </summary>
    public string PrizeTypeText =>
        Texts.Get(MinigamePrizeType switch { PrizeType.Coin => Say.GoldAsMoney, PrizeType.Cash => Say.Diamonds, _ => Say.FreeSpins });

    /// <summary>Empty for 9-ball.</summary>
    public string GameModeText => Texts.Get(Discipline.Of(CurrGameMode).InSentence);

    public void SetMinigameInfo(MoneySource source, PrizeType prize, int amount) =>
        (CurrMoneySource, MinigamePrizeType, EarnedAmount) = (source, prize, amount);

    public void SetWinnerInfo(GameMode game, string room, int amount) => (CurrGameMode, CurrentRoomName, WonAmount) = (game, room, amount);

    public void SetLevelInfo(int level) => Level = level;

    public void SetRankingInfo(string league, int rank) => (MyLeagueName, MyLeagueRank) = (league, rank);

    /// <summary>
    /// Leaves MyLeagueRank as it is, since the rank among friends is kept apart from the one in the
    /// league.
    /// </summary>
    public void SetReverseRankingInfo(int rank) => MyRank = rank;
}
