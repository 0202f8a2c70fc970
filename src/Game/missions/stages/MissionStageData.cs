using Felthaven.Core.Rules.Stages;

namespace Felthaven.Game.Missions.Stages;

/// <summary>A mission stage that is being played: its current wave, and how many tries and how much time that has taken.</summary>
public sealed class MissionStageData(StageFile file)
{
    int wave;
    int tries;
    int score;
    float time;

    public StageFile File => file;

    /// <summary>The wave to solve; null after the last one.</summary>
    public StageWave? CurrentWave => EndOf ? null : file.waves[wave];

    public GameMode GameMode => file.gamemode;
    public string Title => Texts.Get(file.title);

    /// <summary>The current wave's text. If it has none, that of the last wave that had one, or else the stage's description.</summary>
    public string Desc => Texts.Get(CurrentWave is { message: not "" } now ? now.message : LastMessage ?? file.desc);

    public string Hint => Texts.Get(CurrentWave?.GetHint() ?? "");

    /// <summary>Counted from 0.</summary>
    public int GetWaveIndex => wave;
    public int GetWaveCount => file.waves.Count;
    public bool EndOf => wave >= file.waves.Count;
    public bool IsFreePlay => file.isFreePlay || CurrentWave is { freeplay: true };

    /// <summary>
    /// How many points the player has to collect, still known after the last wave; null if the wave doesn't count points.
    /// </summary>
    public int? Goal => file.waves[Math.Min(wave, GetWaveCount - 1)] is { freeplay: true } played ? played.targetscore : null;

    public bool HasTryLimit => CurrentWave is { trylimit: > 0 };
    public bool HasTimeLimit => CurrentWave is { timelimit: > 0 };

    /// <summary>Seconds; below 0 once the time is over.</summary>
    public float GetRemainTime => CurrentWave is { } now ? now.timelimit - time : 0;

    public bool IsTimeOver => HasTimeLimit && GetRemainTime <= 0;

    /// <summary>Whether the wave's time or tries are used up.</summary>
    public bool IsMissionFail => IsTimeOver || (HasTryLimit && GetRemainTryCount <= 0);

    public int GetRemainTryCount
    {
        get => CurrentWave is { } now ? now.trylimit - tries : 0;
        set => tries = (CurrentWave?.trylimit ?? 0) - value;
    }

    /// <summary>The text of the last earlier wave that has one.</summary>
    string? LastMessage => file.waves.Take(wave).LastOrDefault(static one => one.message != "")?.message;

    /// <summary>Loads a stage's file; null if it is missing or can't be read.</summary>
    public static MissionStageData? Create(BS_MISSIONSTAGE stage)
    {
        string path = StageFile.Folder + stage.missionPath;
        TextAsset? text;
        if (GlobalGameData.Instant.documentPatchDataList is { Count: > 0 } patch)
        {
            text = patch.Find(file => file.Name == stage.missionPath);
        }
        else
        {
            LogFile.Write($"Load {path} failed, error Use InnerData");
            text = Stage.Resources.Load<TextAsset>(path);
        }

        if (text != null) return StageFile.Parse(text.Text) is { waves.Count: > 0 } file ? new MissionStageData(file) : null;
        LogFile.Write($"Load {path} failed, error not found");
        return null;
    }

    /// <summary>Goes to a wave, with all its tries and its time.</summary>
    public void MoveWave(int index) => (wave, tries, score, time) = (index, 0, 0, 0);

    /// <summary>Adds to the time that the wave has taken, in seconds.</summary>
    public void CountTime(float elapsed) => time += elapsed;

    /// <summary>Lays the balls out.</summary>
    public void Start()
    {
        if (CurrentWave?.initballs is { } balls) StageTable.LayOut(balls);
    }

    public void StartShot() => tries++;

    /// <summary>Why a shot that has scored doesn't solve the wave, in words for the player; empty where points are collected.</summary>
    public string GetFault(CaromBilliardsPattern shot)
    {
        if (CurrentWave is not { freeplay: false } wave) return "";
        CaromEventAnalData facts = shot.Facts;
        return wave.bankcount >= 0 && wave.bankcount != facts.BankCount
            ? Say.CushionsBeforeTheFirstBallWanted(facts.BankCount, wave.bankcount)
            : !wave.IsEnough(facts.WallHitCount, GameMode == GameMode.Mode4Ball)
                ? Say.CushionsBeforeTheSecondBallWanted(facts.WallHitCount, wave.wallhitcount)
            : Texts.Get(Say.APointButNotTheWay);
    }

    /// <summary>Returns whether the shot solves the wave. Where points are collected, that is once there are enough.</summary>
    public bool Judge(int points, CaromBilliardsPattern shot)
    {
        if (CurrentWave is not { } now || points < 1) return false;
        if (!now.freeplay) return now.IsPlayedRight(shot, GameMode == GameMode.Mode4Ball);
        score += points;
        return score >= now.targetscore;
    }
}
