using System.Text.Json.Serialization;
using Felthaven.Core.Data;
using Felthaven.Core.Data.Records;
using Felthaven.Core.Rules.Stages;
using Felthaven.Server.Matches;

namespace Felthaven.Server.Missions.Stages;

/// <summary>
/// The stage that a player is playing. The client judges the shots and reports success or failure; the server counts the tries, and checks
/// whether the shots have really scored.
/// </summary>
[StorageName("StageRun")]
public sealed class StageRun : PlayerPart
{
    /// <summary>Seconds by which the client's clock may be ahead of the server's.</summary>
    const double Tolerance = 3;

    /// <summary>Seconds that any player needs for the first shot of a wave.</summary>
    const double ShortestAim = 1;

    public short Group { get; set; }

    public short Stage { get; set; }

    /// <summary>From 0 on.</summary>
    public int Wave { get; set; }

    /// <summary>Failed tries at this wave.</summary>
    public int Failures { get; set; }

    /// <summary>When this wave began.</summary>
    public DateTime Since { get; set; }

    /// <summary>No try or no time is left: the player has to pay to go on.</summary>
    public bool IsLost { get; set; }

    /// <summary>Shots since the balls were laid out.</summary>
    public int Shots { get; set; }

    /// <summary>Points of the last shot; in a wave that collects points, of all its shots.</summary>
    public int Points { get; set; }

    /// <summary>Where the balls lay after the last shot.</summary>
    public Layout? Balls { get; set; }

    /// <summary>How long the balls have rolled in this wave, all shots together.</summary>
    public TimeSpan Rolled { get; set; }

    public bool HasFailed { get; set; }

    public bool HasPaid { get; set; }

    [JsonIgnore]
    public BS_MISSIONSTAGE? Row => Stage > 0 ? Context.Data.Tables.FindData<BS_MISSIONSTAGE>((Group << 16) | (ushort)Stage) : null;

    [JsonIgnore]
    public bool IsOver => Waves.Count <= Wave;

    /// <summary>0 where there is no limit.</summary>
    [JsonIgnore]
    public byte TriesLeft => (byte)Math.Clamp(Now.trylimit - Failures, 0, byte.MaxValue);

    [JsonIgnore]
    public sbyte Stars => (sbyte)(HasPaid ? 1 : HasFailed ? 2 : 3);

    /// <summary>A wave counts as solved only with enough points, and after the time that its balls need to stop.</summary>
    [JsonIgnore]
    public bool IsSolved => Context.Get<Referee>().IsAway || (Points >= (Now.freeplay ? Now.targetscore : 1) && !IsRolling);

    bool IsRolling => Rolling.TotalSeconds > Tolerance;

    /// <summary>How long the balls still have to roll, by the server's clock.</summary>
    TimeSpan Rolling =>
        Context.Server.MonotonicNow - Since is var passed && passed >= TimeSpan.Zero && passed < Rolled ? Rolled - passed : TimeSpan.Zero;

    StageWave Now => Waves[Wave];

    IReadOnlyList<StageWave> Waves => Row is { } row && Context.Data.StageOf(row) is { } file ? file.waves : [];

    /// <summary>For a client that returns after a lost connection, and doesn't know what has been counted.</summary>
    public rs_enter_single_game Standing() => new()
    {
        groupid = Group,
        stageid = Stage,
        stepid = (sbyte)(Wave + 1),
        failures = Failures,
        isLost = (sbyte)(IsLost ? 1 : 0),
        shots = Shots,
    };

    public void Begin(short group, short stage)
    {
        (Group, Stage, Wave) = (group, stage, 0);
        HasFailed = HasPaid = false;
        BeginWave();
    }

    /// <summary>Plays the client's shot on the server's own table. Shots that come while balls must still be rolling are ignored.</summary>
    public void Shoot(rq_pvp_shot_b shot)
    {
        if (IsOver || IsLost || IsRolling || Context.Get<Referee>().IsAway) return;
        Layout? lying = Now.initballs is { } balls && (Shots == 0 || !Now.freeplay) ? StageTable.LayOut(balls) : Balls;
        if (lying == null) return;
        (int points, Balls, TimeSpan length) = StageTable.Play(
            Context, Context.Data.StageOf(Row!)!.gamemode == GameMode.Mode4Ball, Now.cueball, lying, shot);
        Points = Math.Max(0, points) + (Now.freeplay ? Points : 0);
        Shots++;
        Rolled += length;
    }

    public void Pass()
    {
        Wave++;
        if (!IsOver) BeginWave();
    }

    public void Fail()
    {
        HasFailed = true;
        Failures++;
        Shots = Points = 0;
        bool isLate = Now.timelimit > 0 && (Context.Server.MonotonicNow - Since).TotalSeconds >= Now.timelimit - Tolerance;
        // In a wave that collects points the client reports only the end, so a failure is final.
        IsLost = Now.freeplay || isLate || (Now.trylimit > 0 && Failures >= Now.trylimit);
    }

    public void Retry()
    {
        HasPaid = true;
        BeginWave();
    }

    void BeginWave()
    {
        Failures = Shots = Points = 0;
        Rolled = TimeSpan.FromSeconds(Math.Min(Rolling.TotalSeconds, Tolerance + ShortestAim));
        IsLost = false;
        Since = Context.Server.MonotonicNow;
    }
}
