using Felthaven.Core.Rules.Stages;

namespace Felthaven.Game.Missions.Stages;

/// <summary>A mission stage while it is played: which wave it has come to, and what has been used up of its tries and its time.</summary>
public sealed class MissionStageData(StageFile file)
{
    int wave;
    int tries;
    int score;
    float time;

    public StageFile File => file;

    /// <summary>The wave that is to be solved; null behind the last one.</summary>
    public StageWave? CurrentWave => EndOf ? null : file.waves[wave];

    public GameMode GameMode => file.gamemode;
    public string Title => Texts.Get(file.title);

    /// <summary>What is to be done now; before the first wave and where that has no words, what the stage is about.</summary>
    public string Desc => Texts.Get(CurrentWave is { message: not "" } now ? now.message : LastMessage ?? file.desc);

    public string Hint => Texts.Get(CurrentWave?.GetHint() ?? "");

    /// <summary>Counted from 0.</summary>
    public int GetWaveIndex => wave;
    public int GetWaveCount => file.waves.Count;
    public bool EndOf => wave >= file.waves.Count;
    public bool IsFreePlay => file.isFreePlay || CurrentWave is { freeplay: true };

    /// <summary>Points that the player collects, still known when he has them; null where none are counted.</summary>
    public int? Goal => file.waves[Math.Min(wave, GetWaveCount - 1)] is { freeplay: true } played ? played.targetscore : null;

    public bool HasTryLimit => CurrentWave is { trylimit: > 0 };
    public bool HasTimeLimit => CurrentWave is { timelimit: > 0 };

    /// <summary>Seconds; below 0 once the time is over.</summary>
    public float GetRemainTime => CurrentWave is { } now ? now.timelimit - time : 0;

    public bool IsTimeOver => HasTimeLimit && GetRemainTime <= 0;

    /// <summary>Nothing is left to try it once more.</summary>
    public bool IsMissionFail => IsTimeOver || (HasTryLimit && GetRemainTryCount <= 0);

    public int GetRemainTryCount
    {
        get => CurrentWave is { } now ? now.trylimit - tries : 0;
        set => tries = (CurrentWave?.trylimit ?? 0) - value;
    }

    /// <summary>A later wave without words goes on where the last one stood.</summary>
    string? LastMessage => file.waves.Take(wave).LastOrDefault(static one => one.message != "")?.message;

    /// <summary>Null, with the reason in the log, where there is none.</summary>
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

    /// <summary>The player has had so many seconds more.</summary>
    public void CountTime(float elapsed) => time += elapsed;

    /// <summary>Lays the balls out.</summary>
    public void Start()
    {
        if (CurrentWave?.initballs is { } balls) StageTable.LayOut(balls);
    }

    public void StartShot() => tries++;

    /// <summary>What a shot that has scored did otherwise than the wave asks for.</summary>
    public string GetFault(CaromBilliardsPattern shot)
    {
        if (CurrentWave is not { freeplay: false } wave) return "";
        CaromEventAnalData facts = shot.Facts;
        return wave.bankcount >= 0 && wave.bankcount != facts.BankCount ? Say.CushionsBeforeTheFirstBallWanted(facts.BankCount, wave.bankcount)
            : !wave.IsEnough(facts.WallHitCount, GameMode == GameMode.Mode4Ball) ? Say.CushionsBeforeTheSecondBallWanted(facts.WallHitCount, wave.wallhitcount)
            : Texts.Get(Say.APointButNotTheWay);
    }

    /// <summary>Tells whether the shot solves the wave; where points are collected, whether there are enough of them.</summary>
    public bool Judge(int points, CaromBilliardsPattern shot)
    {
        if (CurrentWave is not { } now || points < 1) return false;
        if (!now.freeplay) return now.IsPlayedRight(shot, GameMode == GameMode.Mode4Ball);
        score += points;
        return score >= now.targetscore;
    }
}
