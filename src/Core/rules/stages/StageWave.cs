using System.Text.Json;
using Felthaven.Core.Rules.Carom;

namespace Felthaven.Core.Rules.Stages;

/// <summary>One table of a stage: where the balls lie, and what a shot must do.</summary>
public sealed class StageWave
{
    /// <summary>Value of <see cref="aimball"/> for a place at a cushion.</summary>
    public const int AimAtCushion = -2;

    const int NoBall = -1, Any = -1, AllBalls = 4;

    internal StageWave(JsonElement wave)
    {
        freeplay = wave.Flag("freeplay");
        targetscore = wave.Whole("targetscore");
        timelimit = wave.Whole("timelimit");
        trylimit = wave.Whole("trylimit");
        pattern = wave.Words("pattern");
        bankcount = wave.Whole("bankcount", Any);
        wallhitcount = wave.Whole("wallhitcount", Any);
        cueball = wave.Whole("cueball");
        message = wave.Words("message");
        hint = wave.Words("hint");
        hintname = wave.Words("hintname");
        nohintpopup = wave.Flag("nohintpopup");
        bool showsInput = wave.Flag("showcueinput");
        showsAngle = showsInput || wave.Flag("showangle");
        showsSpin = showsInput || wave.Flag("showspin");
        aimcushion = showsAngle ? 0 : wave.Number("aimcushion");
        aimball = showsAngle ? NoBall : aimcushion != 0 ? AimAtCushion : wave.Whole("aimball", NoBall);
        if (wave.TryGetProperty("initballs", out JsonElement balls)) initballs = ReadBalls(balls, wave.Flag("hiderivalcueball"));
        if (wave.TryGetProperty("cueinput", out JsonElement input))
            cueinput = [.. input.EnumerateArray().Select(static number => number.GetSingle())];
    }

    /// <summary>Whether every shot that scores counts, however it is played.</summary>
    public bool freeplay { get; }
    public int targetscore { get; }

    /// <summary>Seconds; 0 for no limit.</summary>
    public int timelimit { get; }

    /// <summary>Shots; 0 for no limit.</summary>
    public int trylimit { get; }

    /// <summary>Tags of the shots that solve the wave, with commas between them; empty for any shot.</summary>
    public string pattern { get; }

    /// <summary>Cushions before the first ball; -1 for any number.</summary>
    public int bankcount { get; }

    /// <summary>Cushions before the second ball; -1 for any number.</summary>
    public int wallhitcount { get; }

    /// <summary>The ball that the player shoots: 0 for the white one, 1 for the yellow one.</summary>
    public int cueball { get; }

    /// <summary>The ball at which the cue points at first; -1 for the same as in a match, -2 for a place at a cushion.</summary>
    public int aimball { get; }

    /// <summary>
    /// The cushion's number and, as its decimals, the place along it: metres from its middle. A minus sign belongs to the place. 0 for
    /// none.
    /// </summary>
    public float aimcushion { get; }
    public string message { get; }
    public string hint { get; }

    /// <summary>
    /// One or two shots whose pictures the hint shows, with a comma between them. If empty, those of <see cref="pattern"/>.
    /// </summary>
    public string hintname { get; }
    public bool nohintpopup { get; }
    public bool showsAngle { get; }
    public bool showsSpin { get; }

    /// <summary>Null leaves the balls where they are.</summary>
    public IReadOnlyList<StageBall>? initballs { get; }

    /// <summary>A stroke that solves the wave; null if its designer gave none.</summary>
    public StageStroke? Answer => cueinput is { } input ? new StageStroke(input) : null;

    float[]? cueinput { get; }

    /// <summary>The text for a player who is stuck.</summary>
    public string GetHint() => hint == "" ? message : hint;

    public string GetHintName() => hintname == "" ? pattern : hintname;

    /// <summary>Whether a shot that has scored also meets the wave's conditions.</summary>
    public bool IsPlayedRight(CaromBilliardsPattern shot, bool isFourBall) =>
        IsEnough(shot.Facts.WallHitCount, isFourBall)
        && (bankcount == Any || bankcount == shot.Facts.BankCount)
        && shot.IsPatternMatch(pattern, isFourBall);

    /// <summary>
    /// Whether the cue ball touched as many cushions as the wave asks for, or more. At 3-cushion two or fewer are meant exactly: one more
    /// would make it another shot.
    /// </summary>
    public bool IsEnough(int cushions, bool isFourBall) =>
        wallhitcount == Any || cushions == wallhitcount || (cushions > wallhitcount && (isFourBall || wallhitcount > 2));

    List<StageBall> ReadBalls(JsonElement list, bool hidesRival)
    {
        List<StageBall> read = [.. list.EnumerateArray().Select(Read)];
        if (hidesRival && read.Count == AllBalls) read.RemoveAt(1 - cueball);
        return read;

        static StageBall Read(JsonElement ball)
        {
            JsonElement place = ball.GetProperty("pos");
            return new(ball.GetProperty("index").GetInt32(), place[0].GetSingle(), place[1].GetSingle());
        }
    }
}

/// <summary>Where a ball lies, in metres from the middle of the table.</summary>
public readonly record struct StageBall(int Index, float X, float Y);
