namespace Felthaven.Game.State;

/// <summary>Who the player is, what they wear and what they have achieved.</summary>
public sealed class ProfileAccount
{
    public string profileURL { get; set; } = "";

    public long serialID { get; set; }

    /// <summary>As players see it.</summary>
    public long userID => serialID + UIDefine.UserIDPrefix;

    /// <summary>He has never chosen a name.</summary>
    public bool IsGuest => nickName == GuestName.Of(serialID);

    public int adminLevel { get; set; }
    public int lv { get; set; }

    /// <summary>Experience within the level.</summary>
    public int lvExp { get; set; }

    public long expStock { get; set; }
    public int grade { get; set; }

    /// <summary>The player's own row of the friends' ranking; no answer sets it.</summary>
    public long score { get; set; }

    public string nickName { get; set; } = "";
    public long equippedCueSerial { get; set; }

    /// <summary>0 without a club.</summary>
    public int guildSerial { get; set; }

    public string guildName { get; set; } = "";
    public int location { get; set; }

    /// <summary>By kind of play: 8-ball, its tournament, 3-cushion, its race, 9-ball, its race. Empty until the server tells.</summary>
    public List<int> winCnt { get; set; } = [];

    public bool HasWon => winCnt.Sum() > 0;

    /// <inheritdoc cref="winCnt"/>
    public List<int> playCnt { get; set; } = [];

    // No answer sets these two; promotion in the league asks for their sum.
    public int _8BallTournamentWinCnt { get; set; }
    public int _3CushionRaceWinCnt { get; set; }

    public int myRank { get; set; }
    public int rankRate { get; set; }
    public long wonPrize { get; set; }
    public int consWinCnt { get; set; }
    public int inPocketCnt8Ball { get; set; }
    public int inPocketCnt9Ball { get; set; }
    public int successCushion { get; set; }
    public int totalRank { get; set; }
    public long bestShotCount { get; set; }

    public HashSet<int> myMessagePacks { get; private set; } = [];
    public Dictionary<int, msgPackSet> dicMsgPackSerials { get; private set; } = [];

    /// <summary>One for each place beside the table. Empty until the server tells.</summary>
    public List<long> equippedcharSerial { get; set; } = [];
}
