namespace Felthaven.Game.Match;

/// <summary>What a match tells the display around the table. Without one it is played all the same.</summary>
public interface IMatchHud
{
    /// <summary>The players sit: their panels can be filled.</summary>
    void ShowPlayers();

    void NextTurn();

    void PowerBarOn();

    void PowerBarOff();

    void Notify(MatchNotice notice);

    void ShowBallGroup(PlayBallType group);

    void ShowResult(bool win, int reason);
}
