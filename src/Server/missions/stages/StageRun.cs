using System.Text.Json.Serialization;
using Felthaven.Core.Data.Records;
using Felthaven.Core.Rules.Stages;

namespace Felthaven.Server.Missions.Stages;

/// <summary>The stage that a player is at just now. His game judges the shots; here is counted what they cost him.</summary>
[KeptAs("StageRun")]
public sealed class StageRun : PlayerPart
{
    /// <summary>The game's clock begins a moment before this one.</summary>
    const double Tolerance = 3;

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

    StageWave Now => Waves[Wave];

    IReadOnlyList<StageWave> Waves => Row is { } row && Work.Data.StageOf(row) is { } file ? file.waves : [];

    /// <summary>For a game that comes back after a lost line, and doesn't know what has been counted.</summary>
    public rs_enter_single_game Standing() => new() { groupid = Group, stageid = Stage, stepid = (sbyte)(Wave + 1), failures = Failures, isLost = (sbyte)(IsLost ? 1 : 0) };

    public void Begin(short group, short stage)
    {
        (Group, Stage, Wave) = (group, stage, 0);
        HasFailed = HasPaid = false;
        BeginWave();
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
        Failures = 0;
        IsLost = false;
        Since = Work.Server.Steady;
    }
}
