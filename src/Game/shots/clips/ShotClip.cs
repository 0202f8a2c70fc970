using System.Globalization;
using System.Text;
using Felthaven.Game.Table.Cue;

namespace Felthaven.Game.Shots.Clips;

/// <summary>
/// A stroke for whoever designs tables to solve: where the balls lay, how it was struck, and later what came of it. Records of players are
/// another thing: they are exact, and have a match around them.
/// </summary>
public sealed class ShotClip
{
    const int NoResult = -1, Version = 1;

    /// <summary>Of a member of a stage's table, as files of stages are written.</summary>
    const string Indent = "\t\t\t\t";

    static readonly DateTime epoch = DateTime.UnixEpoch.ToLocalTime();

    /// <summary>Its row in the file; 0 while it has none.</summary>
    public long seq { get; internal set; }

    public MatchType matchtype { get; internal init; }
    public GameMode gametype { get; internal init; }

    // Nobody sets these three yet; the file has room for them.
    public int version { get; internal init; }
    public int category { get; internal init; }
    public string thumbimage { get; internal init; } = "";

    /// <summary>What a carom shot was worth; -1 until somebody tells.</summary>
    public int result { get; internal set; } = NoResult;

    /// <summary>Only at 3-cushion. Seen from here one turns left from the first to the second target.</summary>
    public Vect cueBall { get; internal set; }
    public Vect target1 { get; internal set; }
    public Vect target2 { get; internal set; }

    /// <summary>The name of the cue ball's way.</summary>
    public string pattern { get; internal set; } = "";

    public string shotdata { get; internal set; } = "";

    /// <summary>The same as a stage's file has it.</summary>
    public string stagetempdata { get; private init; } = "";

    /// <summary>Seconds since 1970, by the clock on the wall.</summary>
    public int regdate { get; internal init; }

    /// <summary>The balls still lie as they were aimed at.</summary>
    public static ShotClip Of(PlayedShot shot, MatchType match, GameMode game, BallsType balls)
    {
        string input = string.Join(", ", new[] { shot.SpinX, shot.SpinY, shot.CueAngle, shot.CuePower, shot.Speed, shot.LineParam.x, shot.LineParam.y, shot.LineParam.z }.Select(RecordText.Written));
        IEnumerable<string> lying = Enumerable.Range(0, balls.nr).Where(ball => balls.ball[ball].in_hole_store == 0).Select(ball =>
            $"{{ {Member("index", ball)}, {Member("pos", $"[ {RecordText.Written(balls.ball[ball].r.x)}, {RecordText.Written(balls.ball[ball].r.y)} ]")} }}");
        string[] table =
        [
            Member("cueball", shot.CueBallIndex), Member("cueinput", $"[ {input} ]"), Member("ballcount", balls.nr),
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
    }

    /// <summary>Once only: what a shot was worth doesn't change.</summary>
    public void SetResult(int worth, string way)
    {
        if (result != NoResult) return;
        (result, pattern) = (worth, way);
        shotdata += $", {Member("result", worth)}, {Member("pattern", way)} }}";
    }

    /// <summary>The balls lie, and the cue points, as they did. False for a text that can't be read.</summary>
    /// <param name="disableInput">Nobody is to shoot: the clip will.</param>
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

    /// <summary>Strikes again.</summary>
    public void StartReplay()
    {
        if (Read() is not { } clip) return;
        GameManager table = GameManager.Instant!;
        PlayedShot stroke = StrokeOf(clip);
        // It sets the aim back, so it comes first.
        CueController.Instant?.CueShot();
        table.SetCueBallIndex(clip["cueball"].Int);
        stroke.HoldCue(table);
        table.QueueShot(MatchHelper.isBreakCueBall(), stroke.Speed);
        MatchHelper.ChangeMatchState(MatchState.Shot);
    }

    /// <summary>The table as an entry of a stage's file, which asks for the shot that was just played.</summary>
    /// <param name="way">Null where nobody has watched the cue ball.</param>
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

            if (facts.IsSuccess && way.GetMatchPatternTag() is var tag && tag != Cushion3PatternName.GetTag(_3CUSHION_PATTERN.NONE)) asked = tag;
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

    /// <summary>Only a result closes the text.</summary>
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
