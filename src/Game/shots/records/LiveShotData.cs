using System.Runtime.InteropServices;

namespace Felthaven.Game.Shots.Records;

/// <summary>One shot: the table and the players right before it, the stroke, and what came of it.</summary>
public sealed class LiveShotData
{
    const int MostPlayers = 10;

    double masseSpinWeight;

    /// <summary>Whether the player has stored this shot as a record.</summary>
    public bool shotRecordMark { get; private set; }

    public KeepMatchData matchData { get; private init; } = new();
    public List<Player> players { get; } = [];
    public List<KeepBallsData> ballsList { get; } = [];

    /// <summary>Null until the cue has struck.</summary>
    public PlayedShot? shotData { get; set; }

    public KeepShotAfterEvent shotAfterEvent { get; private init; } = new();

    public bool isShotRecordPossible => shotData != null;

    /// <summary>Copies the table and the players as they are now.</summary>
    public static LiveShotData Now(TableWorld table, KeepMatchData match, IEnumerable<Player> seated)
    {
        LiveShotData shot = new() { matchData = match, masseSpinWeight = table.MasseSpinWeight };
        foreach (Player player in seated.Take(MostPlayers))
        {
            Player copy = new();
            copy.CopyRecord(player);
            shot.players.Add(copy);
        }

        for (int i = 0; i < table.GetBallCount(); i++) shot.ballsList.Add(KeepBallsData.Of(table.GetBall(i)!));
        return shot;
    }

    /// <summary>Puts the balls and the cue back to how they were before the shot. The table has to be one for the same game.</summary>
    public void LayOut(TableWorld table)
    {
        table.MasseSpinWeight = masseSpinWeight;
        for (int i = 0; i < ballsList.Count; i++)
        {
            (BallType ball, KeepBallsData kept) = (table.GetBall(i)!, ballsList[i]);
            if (!kept.in_game) continue;
            (ball.r, ball.v, ball.w, ball.w2) = (kept.r, default, kept.w, default);
            kept.b.CopyTo(ball.b, 0);
        }

        table.SetCueBallIndex(shotData!.CueBallIndex);
        shotData.HoldCue(table);
    }

    /// <summary>The parts of a record that follow its header.</summary>
    public string MakeJsonRecord()
    {
        shotRecordMark = true;
        return "\n\n\"match\" : {" + Section(matchData.PassFields)
            + "},\n\"players\" : [" + string.Join(',', players.Select(static player => player.MakeJsonRecord()))
            + "\n],\n\"balls\" : [" + string.Join(',', ballsList.Select(static ball => RecordText.Of(ball.PassFields).ToObject()))
            + "\n],\n\"shot\" : {" + Section(shotData!.PassFields)
            + "},\n\"event\" : {" + Section(shotAfterEvent.Write) + "}";
    }

    /// <summary>Null if the record has no stroke, or if the text of <see cref="WriteExactly"/> is damaged.</summary>
    internal static LiveShotData? Read(RecordNode record)
    {
        if (!record["shot"].Items.Any()) return null;
        LiveShotData shot = new()
        {
            shotData = new PlayedShot(),
            shotAfterEvent = KeepShotAfterEvent.Read(record["event"]),
            masseSpinWeight = PAM.Instant.MasseSpinWeight,
        };
        shot.matchData.PassFields(RecordFields.Read(record["match"]));
        foreach (RecordNode seat in record["players"].Items)
        {
            Player player = new();
            player.ParseJsonRecord(seat);
            shot.players.Add(player);
        }

        foreach (RecordNode place in record["balls"].Items)
        {
            KeepBallsData ball = new();
            ball.PassFields(RecordFields.Read(place));
            shot.ballsList.Add(ball);
        }

        shot.shotData.PassFields(RecordFields.Read(record["shot"]));
        string exact = record[KeepShot.ExactKey].Text;
        return exact == "" || shot.ReadExactly(exact) ? shot : null;
    }

    /// <summary>
    /// Records keep 15 digits of a number, and with those one shot in a hundred ends differently. This text keeps every bit of the numbers
    /// that move the balls.
    /// </summary>
    internal string WriteExactly()
    {
        List<double> numbers = [];
        PassExactly(number =>
        {
            numbers.Add(number);
            return number;
        });
        return Convert.ToBase64String(MemoryMarshal.AsBytes(CollectionsMarshal.AsSpan(numbers)));
    }

    bool ReadExactly(string text)
    {
        byte[] bytes = new byte[text.Length];
        if (!Convert.TryFromBase64String(text, bytes, out int length)) return false;
        double[] numbers = MemoryMarshal.Cast<byte, double>(bytes.AsSpan(0, length)).ToArray();
        int read = 0;
        PassExactly(_ => read < numbers.Length ? numbers[read++] : double.NaN);
        return read * sizeof(double) == length;
    }

    void PassExactly(Func<double, double> number)
    {
        masseSpinWeight = number(masseSpinWeight);
        foreach (KeepBallsData ball in ballsList) ball.PassExactly(number);
        shotData!.PassExactly(number);
    }

    /// <summary>Whether a real table can have looked like this: records also come from other players.</summary>
    internal bool IsPlayable(Discipline game) => RecordCheck.IsPlayable(this, game, masseSpinWeight);

    static string Section(Action<RecordField> passFields) => RecordText.Of(passFields).ToSection();

    static string Section(Action<RecordText> write)
    {
        RecordText text = new();
        write(text);
        return text.ToSection();
    }
}
