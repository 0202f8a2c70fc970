namespace Felthaven.Game.Shots.Records;

/// <summary>
/// Checks whether a stored shot can be played. Its numbers are used as indexes, places and speeds, and may come from other players.
/// </summary>
static class RecordCheck
{
    const int MostPlayers = 10;

    /// <summary>A cue ball can lie in a pocket's mouth, and once in a long while behind a cushion, but never beyond the table.</summary>
    const double WidthOfRails = 0.1;

    /// <summary>In radians a second. A ball that waits for a shot can't turn faster.</summary>
    const double MostTurning = 1000;

    const double MostMasse = 100;

    /// <summary>A day, in seconds. Most matches last a few minutes.</summary>
    const float LongestMatch = 86_400;

    public static bool IsPlayable(LiveShotData shot, Discipline game, double masseSpinWeight)
    {
        int balls = game.Rack.Count + 1;
        return shot.shotData is { IsPlayable: true, CuePower: >= 0 and <= 1 } stroke
            && Math.Abs(masseSpinWeight) <= MostMasse
            && shot.matchData is { totMatchTime: >= 0 and <= LongestMatch, currMatchTime: >= 0 }
            && AreBalls(shot.ballsList, balls)
            && stroke.CueBallIndex >= 0 && stroke.CueBallIndex <= (game.IsPool ? 0 : 1)
            && shot.ballsList[stroke.CueBallIndex].in_game
            && ArePlayers(shot.players, balls)
            && shot.players.Exists(player => player.serialID == shot.matchData.currTurnSerialID);
    }

    static bool AreBalls(List<KeepBallsData> balls, int count)
    {
        if (balls.Count != count) return false;
        for (int i = 0; i < count; i++)
        {
            KeepBallsData ball = balls[i];
            if (ball.nr != i || !IsNumber(ball.r) || !IsNumber(ball.w) || !ball.b.All(IsNumber)) return false;
            if (ball.in_game && (!LiesOnTable(ball.r) || Math.Abs(ball.w.x) + Math.Abs(ball.w.y) + Math.Abs(ball.w.z) > MostTurning))
                return false;
        }

        return true;
    }

    static bool ArePlayers(List<Player> players, int balls) => players.Count is > 0 and <= MostPlayers
        && players.Select(static (player, seat) => player.arrayIndex == seat).All(static right => right)
        && players.TrueForAll(player => Enum.IsDefined(player.cushionBall) && Enum.IsDefined(player.CurrPlayBallType)
            && player.HaveBalls.TrueForAll(ball => ball >= 0 && ball < balls)
            && float.IsFinite(player.PlayTurnTime + player.CurrPlayTurnTime));

    static bool LiesOnTable(Vect place) => Math.Abs(place.x) <= (BallPoolDef.TABLE_W / 2) + WidthOfRails
        && Math.Abs(place.y) <= (BallPoolDef.TABLE_L / 2) + WidthOfRails && Math.Abs(place.z) <= WidthOfRails;

    static bool IsNumber(Vect vector) => double.IsFinite(vector.x + vector.y + vector.z);
}
