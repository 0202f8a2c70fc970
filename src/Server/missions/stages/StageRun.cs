using System.Text.Json.Serialization;
using Felthaven.Core.Data;
using Felthaven.Core.Data.Records;
using Felthaven.Core.Rules.Stages;
using Felthaven.Server.Matches;

namespace Felthaven.Server.Missions.Stages;

/// <summary>
/// The stage that a player is at just now. His game judges the shots, and tells them; here is counted what they cost him, and seen whether they
/// have scored at all.
/// </summary>
[KeptAs("StageRun")]
public sealed class StageRun : PlayerPart
{
    /// <summary>The game's clock begins a moment before this one.</summary>
    const double Tolerance = 3;

    /// <summary>Nobody strikes sooner once a wave has begun.</summary>
    const double ShortestAim = 1;

    public short Group { get; set; }

    public short Stage { get; set; }

    /// <summary>From 0 on.</summary>
    public int Wave { get; set; }

    /// <summary>Tries of this wave that are gone.</summary>
    public int Failures { get; set; }

    /// <summary>The clock of this wave.</summary>
    public DateTime Since { get; set; }

    /// <summary>No try or no time is left: only money helps.</summary>
    public bool IsLost { get; set; }

    /// <summary>Shots since the balls were laid out.</summary>
    public int Shots { get; set; }

    /// <summary>What the last one was worth; where points are collected, all of them.</summary>
    public int Points { get; set; }

    /// <summary>Where the last one has left the balls.</summary>
    public Layout? Balls { get; set; }

    /// <summary>How long balls have rolled in this wave.</summary>
    public TimeSpan Rolled { get; set; }

    public bool HasFailed { get; set; }

    public bool HasPaid { get; set; }

    [JsonIgnore]
    public BS_MISSIONSTAGE? Row => Stage > 0 ? Work.Data.Tables.FindData<BS_MISSIONSTAGE>((Group << 16) | (ushort)Stage) : null;

    [JsonIgnore]
    public bool IsOver => Waves.Count <= Wave;

    /// <summary>0 where there is no limit.</summary>
    [JsonIgnore]
    public byte TriesLeft => (byte)Math.Clamp(Now.trylimit - Failures, 0, byte.MaxValue);

    [JsonIgnore]
    public sbyte Stars => (sbyte)(HasPaid ? 1 : HasFailed ? 2 : 3);

    /// <summary>Nobody has solved a wave who hasn't scored, or whose balls can't lie still yet.</summary>
    [JsonIgnore]
    public bool IsSolved => Work.Get<Referee>().IsAway || (Points >= (Now.freeplay ? Now.targetscore : 1) && !IsRolling);

    bool IsRolling => Rolling.TotalSeconds > Tolerance;

    /// <summary>So long balls have to roll on, by this clock.</summary>
    TimeSpan Rolling => Work.Server.Steady - Since is var passed && passed >= TimeSpan.Zero && passed < Rolled ? Rolled - passed : TimeSpan.Zero;

    StageWave Now => Waves[Wave];

    IReadOnlyList<StageWave> Waves => Row is { } row && Work.Data.StageOf(row) is { } file ? file.waves : [];

    /// <summary>For a game that comes back after a lost line, and doesn't know what has been counted.</summary>
    public rs_enter_single_game Standing() => new() { groupid = Group, stageid = Stage, stepid = (sbyte)(Wave + 1), failures = Failures, isLost = (sbyte)(IsLost ? 1 : 0), shots = Shots };

    public void Begin(short group, short stage)
    {
        (Group, Stage, Wave) = (group, stage, 0);
        HasFailed = HasPaid = false;
        BeginWave();
    }

    /// <summary>The player has struck. A game that tells of more shots than time allows isn't listened to.</summary>
    public void Shoot(rq_pvp_shot_b shot)
    {
        if (IsOver || IsLost || IsRolling || Work.Get<Referee>().IsAway) return;
        Layout? lying = Now.initballs is { } balls && (Shots == 0 || !Now.freeplay) ? StageTable.LayOut(balls) : Balls;
        if (lying == null) return;
        (int points, Balls, TimeSpan length) = StageTable.Play(Work, Work.Data.StageOf(Row!)!.gamemode == GameMode.Mode4Ball, Now.cueball, lying, shot);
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
        bool isLate = Now.timelimit > 0 && (Work.Server.Steady - Since).TotalSeconds >= Now.timelimit - Tolerance;
        // Of a wave in which points are collected the game tells nothing before its end.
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
        Since = Work.Server.Steady;
    }
}
