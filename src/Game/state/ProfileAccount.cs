namespace Felthaven.Game.State;

/// <summary>The player's name, ids, level, club, cue and statistics.</summary>
public sealed class ProfileAccount
{
    public string profileURL { get; set; } = "";

    public long serialID { get; set; }

    /// <summary>The player's number, as players see it.</summary>
    public long userID => serialID + UIDefine.UserIDPrefix;

    /// <summary>Whether the player has never chosen a name.</summary>
    public bool IsGuest => nickName == GuestName.Of(serialID);

    public int adminLevel { get; set; }
    public int lv { get; set; }

    /// <summary>Experience within the level.</summary>
    public int lvExp { get; set; }

    public long expStock { get; set; }
    public int grade { get; set; }

    /// <summary>Always 0, since the server doesn't send it.</summary>
    public long score { get; set; }

    public string nickName { get; set; } = "";
    public long equippedCueSerial { get; set; }

    /// <summary>0 without a club.</summary>
    public int guildSerial { get; set; }

    public string guildName { get; set; } = "";
    public int location { get; set; }

    /// <summary>
    /// Counts by kind of match: 8-ball, its tournament, carom, its race, 9-ball, its race. Empty until the server sends them.
    /// </summary>
    public List<int> winCnt { get; set; } = [];

    public bool HasWon => winCnt.Sum() > 0;

    /// <inheritdoc cref="winCnt"/>
    public List<int> playCnt { get; set; } = [];

    // Always 0, since the server doesn't send them. Promotion in the league checks their sum.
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

    /// <summary>Numbers of the characters in the player's team, one for each place. Empty until the server sends them.</summary>
    public List<long> equippedcharSerial { get; set; } = [];
}
