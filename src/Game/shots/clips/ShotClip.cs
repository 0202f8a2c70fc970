using System.Globalization;
using System.Text;
using Felthaven.Game.Table.Cue;

namespace Felthaven.Game.Shots.Clips;

/// <summary>
/// A shot for developers who design tables to solve: where the balls lay, how the cue ball was struck, and later the result. The records
/// that players keep are something else: they are exact, and include the match.
/// </summary>
public sealed class ShotClip
{
    const int NoResult = -1, Version = 1;

    /// <summary>Stands before each member of a table in the files of stages.</summary>
    const string Indent = "\t\t\t\t";

    static readonly DateTime epoch = DateTime.UnixEpoch.ToLocalTime();

    /// <summary>The clip's row in the file; 0 until it is stored.</summary>
    public long seq { get; internal set; }

    public MatchType matchtype { get; internal init; }
    public GameMode gametype { get; internal init; }

    // The file has columns for these three, but no new clip fills them yet.
    public int version { get; internal init; }
    public int category { get; internal init; }
    public string thumbimage { get; internal init; } = "";

    /// <summary>The result of a carom shot, as Rule3CushionType numbers it; -1 until it is known.</summary>
    public int result { get; internal set; } = NoResult;

    /// <summary>
    /// Set only at 3-cushion, like both targets. Seen from the cue ball, the second target lies to the left of the first.
    /// </summary>
    public Vect cueBall { get; internal set; }
    public Vect target1 { get; internal set; }
    public Vect target2 { get; internal set; }

    /// <summary>The name of the cue ball's path; empty if it has none.</summary>
    public string pattern { get; internal set; } = "";

    public string shotdata { get; internal set; } = "";

    /// <summary>The shot as the files of stages describe it.</summary>
    public string stagetempdata { get; private init; } = "";

    /// <summary>When the shot was played, in seconds since 1970 by the local clock.</summary>
    public int regdate { get; internal init; }

    /// <summary>Makes a clip of a shot that was just struck. The balls mustn't have moved yet.</summary>
    public static ShotClip Of(PlayedShot shot, MatchType match, GameMode game, BallsType balls)
    {
        Vect line = shot.LineParam;
        double[] stroke = [shot.SpinX, shot.SpinY, shot.CueAngle, shot.CuePower, shot.Speed, line.x, line.y, line.z];
        IEnumerable<string> lying = Enumerable.Range(0, balls.nr).Where(ball => balls.ball[ball].in_hole_store == 0)
            .Select(ball => $"{{ {Member("index", ball)}, {Member("pos", Numbers(balls.ball[ball].r.x, balls.ball[ball].r.y))} }}");
        string[] table =
        [
            Member("cueball", shot.CueBallIndex), Member("cueinput", Numbers(stroke)), Member("ballcount", balls.nr),
            Member("initballs", $"[ {string.Join(',', lying)}]"),
        ];
        ShotClip clip = new()
        {
            matchtype = match,
            gametype = game,
            shotdata = "{" + string.Join(", ", [Member("gametype", (int)game), Member("version", Version), .. table]),
            stagetempdata = string.Join($", \n{Indent}", table),
            regdate = (int)(Clock.Wall.LocalDateTime - epoch).TotalSeconds,
        };
        if (game == GameMode.Mode3Cushion) clip.FindTargets(shot.CueBallIndex, balls);
        return clip;

        static string Numbers(params double[] values) => $"[ {string.Join(", ", values.Select(RecordText.Written))} ]";
    }

    /// <summary>Only the first call counts, since the result of a shot doesn't change.</summary>
    public void SetResult(int worth, string way)
    {
        if (result != NoResult) return;
        (result, pattern) = (worth, way);
        shotdata += $", {Member("result", worth)}, {Member("pattern", way)} }}";
    }

    /// <summary>Puts the balls and the cue back to how they were before the shot. False for a clip that can't be read.</summary>
    /// <param name="disableInput">Whether to switch the player's controls off, because the clip will shoot.</param>
    public bool PrepareReplay(bool disableInput)
    {
        if (Read() is not { } clip) return false;
        GameManager table = GameManager.Instant!;
        foreach (RecordNode entry in clip["initballs"].Items)
        {
            if (table.GetBall(entry["index"].Int) is not { } ball) continue;
            ball.r = new(entry["pos"][0].Float, entry["pos"][1].Float, ball.r.z);
            ball.v = ball.w = ball.w2 = default;
        }

        table.UpdateBallVisual();
        table.SetCueBallIndex(clip["cueball"].Int);
        PlayedShot stroke = StrokeOf(clip);
        if (disableInput)
        {
            CuePowerUI.Instant?.TurnOff();
            BallSpinButtonUI.Instant?.TurnOff();
        }

        CueController.Instant?.TurnOn();
        CueController.Instant?.SetCueAngle(-stroke.CueAngle);
        table.SetSpinValue(stroke.SpinX, stroke.SpinY);
        LogFile.WriteConsole(shotdata);
        return true;
    }

    /// <summary>Strikes as in the clip. <see cref="PrepareReplay"/> has to put the balls back first.</summary>
    public void StartReplay()
    {
        if (Read() is not { } clip) return;
        GameManager table = GameManager.Instant!;
        PlayedShot stroke = StrokeOf(clip);
        CueController.Instant?.CueShot();
        table.SetCueBallIndex(clip["cueball"].Int);
        stroke.HoldCue(table);
        table.QueueShot(MatchHelper.isBreakCueBall(), stroke.Speed);
        MatchHelper.ChangeMatchState(MatchState.Shot);
    }

    /// <summary>The table as an entry of a stage's file, which asks for the shot that was just played.</summary>
    /// <param name="way">The cue ball's path; null if it isn't known.</param>
    public string MakeStageData(CaromBilliardsPattern? way)
    {
        StringBuilder text = new();
        text.Append("\t\t\t{\n");
        Add(Member("trylimit", 3));
        Add(stagetempdata);
        string asked = "";
        if (way != null)
        {
            CaromEventAnalData facts = way.Facts;
            Add(Member("wallhitcount", facts.WallHitCount));
            if (facts.BankCount < 1) Add(Member("aimball", facts.FirstHitBallId));
            else
            {
                Add(Member("bankcount", facts.BankCount));
                Add(Member("aimcushion", facts.BankCount));
            }

            if (facts.IsSuccess && way.GetMatchPatternTag() is var tag && tag != Cushion3PatternName.GetTag(_3CUSHION_PATTERN.NONE))
                asked = tag;
        }

        return text.Append($"{Indent}{Member("pattern", RecordText.Quoted(asked))}\n\t\t\t}}\n").ToString();

        void Add(string member) => text.Append($"{Indent}{member},\n");
    }

    static string Member(string name, int value) => Member(name, value.ToString(CultureInfo.InvariantCulture));

    static string Member(string name, string value) => $"\"{name}\" : {value}";

    static PlayedShot StrokeOf(RecordNode clip)
    {
        RecordNode input = clip["cueinput"];
        return new PlayedShot
        {
            SpinX = input[0].Float,
            SpinY = input[1].Float,
            CueAngle = input[2].Float,
            CuePower = input[3].Float,
            Speed = input[4].Float,
            LineParam = new(input[5].Float, input[6].Float, input[7].Float),
            CutShotValue = BallPoolDef.INIT_CUTSHOT_VALUE,
            MasseAngle = BallPoolDef.INIT_MASSE_VALUE,
        };
    }

    /// <summary>The closing brace is missing in the text until the result is known.</summary>
    RecordNode? Read() => RecordNode.Read(result == NoResult ? shotdata + "}" : shotdata);

    void FindTargets(int struck, BallsType balls)
    {
        Vect from = Place(struck), rival = Place(struck == 0 ? 1 : 0), red = Place(struck <= 1 ? 2 : 1);
        (Vect toRival, Vect toRed) = (rival - from, red - from);
        bool redIsLeft = (toRival.x * toRed.y) - (toRival.y * toRed.x) >= 0;
        (cueBall, target1, target2) = redIsLeft ? (from, rival, red) : (from, red, rival);

        Vect Place(int ball) => balls.ball[ball].r with { z = 0 };
    }
}
