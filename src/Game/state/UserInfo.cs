namespace Felthaven.Game.State;

/// <summary>Another player: the one whose profile was asked for last.</summary>
public sealed class UserInfo
{
    public long serialID { get; set; }
    public int grade { get; set; }
    public int lv { get; set; }

    /// <summary>Address of the player's picture.</summary>
    public string profile { get; set; } = "";

    public string nickname { get; set; } = "";
    public int location { get; set; }

    /// <inheritdoc cref="ProfileAccount.winCnt"/>
    public List<int> winCnt { get; set; } = [];

    /// <inheritdoc cref="ProfileAccount.winCnt"/>
    public List<int> playCnt { get; set; } = [];

    public long wonPrize { get; set; }
    public int consWinCnt { get; set; }
    public int inPocketCnt8Ball { get; set; }
    public int inPocketCnt9Ball { get; set; }
    public int successCushion { get; set; }
    public int equippedCueIndex { get; set; }
    public int equippedCueGrade { get; set; }
    public int equippedCueLvl { get; set; }
    public List<int> equippedCueStatLvl { get; set; } = [];

    /// <summary>How often the signed-in player has won against this one.</summary>
    public int myWinCount { get; set; }

    public int myLoseCount { get; set; }
    public int totalRank { get; set; }
    public int guildSerial { get; set; }
    public int bestShotCount { get; set; }
}
