/*
 * Keeps two layouts of the table in memory, the latest and the one before, and writes the latest
 * to PrefsX. LocalSaveBallData moves the latest back one place and records the table anew;
 * BackPriviousBalls puts the older one into the live balls, the match's ball lists and the
 * players' groups, and makes it the latest. Nothing is read from PrefsX here, so going back relies
 * on what this object has recorded itself.
 */
namespace Felthaven.Game.Match;

/// <summary>Remembers the table after each shot, and puts it back to how it was before the last one.</summary>
sealed class BallPoolDataLocalSave(BallPoolMatch match)
{
    public const string BALL8_BALLDATA_POS_KEY = "ball8_balldata_pos";
    public const string BALL8_BALLDATA_ROT_KEY = "ball8_balldata_rot";
    public const string BALL8_BALLDATA_INGAME_FLAG_KEY = "ball8_balldata_ingame_flag";
    public const string BALL8_BALLDATA_BALLTYPE_KEY = "ball8_balldata_balltype";
    /// <summary>
    /// Store doesn't write this key; BallPoolMatch deletes it after each save.
    /// </summary>
    public const string BALL8_SHOT_KEY = "ball8_shotdata";

    /// <summary>In single precision, as it is stored.</summary>
    sealed record Layout(float[] Places, float[] Turns, bool[] InGame, int[] Groups);

    Layout? last;
    Layout? previous;

    public bool CanGoBack => previous != null;

    public void LocalSaveBallData()
    {
        // The first save leaves this null, so CanGoBack needs two. After saves A and B, going back
        // restores A, and a save C then leaves A as the one before.
        previous = last;
        BallType[] balls = GameManager.Instant!.GetBallsType().ball;
        last = new Layout(
            [.. balls.SelectMany(ball => Numbers(ball.r))],
            [.. balls.SelectMany(ball => ball.b.SelectMany(Numbers))],
            [.. balls.Select(ball => ball.in_game)],
            [(int)match.GetPlayer(0)!.CurrPlayBallType, (int)match.GetPlayer(1)!.CurrPlayBallType]);
        Store(last);
    }

    /// <summary>Asked again without a shot in between, it puts up the same table again.</summary>
    public void BackPriviousBalls()
    {
        if (previous == null) return;
        GameManager table = GameManager.Instant!;
        match.TableBalls.Clear();
        match.HoleInBalls.Clear();
        for (int i = 0; i < previous.InGame.Length; i++)
        {
            BallType ball = table.GetBall(i)!;
            // Turns holds the axes of all balls in one row: with three axes each, axis 1 of ball 2
            // is vector 7, floats 21 to 23.
            for (int axis = 0; axis < ball.b.Length; axis++) ball.b[axis] = VectAt(previous.Turns, i * ball.b.Length + axis);
            if (previous.InGame[i])
            {
                // Out of the return tray first, else it would roll on there.
                table.InitBallCenter(ball);
                ball.r = VectAt(previous.Places, i);
                match.TableBalls.Add(i);
                KWGameManager.Instant?.ShowBall(i);
            }
            else
            {
                ball.in_game = false;
                match.HoleInBalls.Add(i);
                KWGameManager.Instant?.ShowHoleInBall(i);
            }
        }

        // Only after the loop is TableBalls complete, and SetPlayBallType needs it to deal out the
        // groups.
        GiveGroupsBack(previous.Groups);
        last = previous;
        Store(last);
    }

    void GiveGroupsBack(int[] groups)
    {
        for (int seat = 0; seat < groups.Length; seat++)
        {
            Player player = match.GetPlayer(seat)!;
            player.HaveBalls.Clear();
            player.CurrPlayBallType = PlayBallType.None;
            if (groups[seat] != 0) player.SetPlayBallType((PlayBallType)groups[seat], match.TableBalls);
        }

        // Groups are decided for both players at once, so looking at one is enough.
        if (match.GetPlayer(0)!.CurrPlayBallType == PlayBallType.None) match.OpenGroups();
    }

    static void Store(Layout layout)
    {
        PrefsX.SetFloatArray(BALL8_BALLDATA_POS_KEY, layout.Places);
        PrefsX.SetFloatArray(BALL8_BALLDATA_ROT_KEY, layout.Turns);
        PrefsX.SetBoolArray(BALL8_BALLDATA_INGAME_FLAG_KEY, layout.InGame);
        PrefsX.SetIntArray(BALL8_BALLDATA_BALLTYPE_KEY, layout.Groups);
    }

    static IEnumerable<float> Numbers(Vect vector) => [(float)vector.x, (float)vector.y, (float)vector.z];

    static Vect VectAt(float[] numbers, int index) => new(numbers[3 * index], numbers[3 * index + 1], numbers[3 * index + 2]);
}
