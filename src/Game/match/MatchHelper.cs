using Felthaven.Game.Missions.Stages;
using static Felthaven.Core.Data.Records.BS_DATA;
using static Felthaven.Core.Data.Records.BS_DATA.EGAME_ROOM_RULE1;

namespace Felthaven.Game.Match;

/// <summary>
/// Answers the rest of the program's questions about the current match, whatever is played. Without a match the answers are those of an
/// empty table, so callers needn't check first.
/// </summary>
public static partial class MatchHelper
{
    static RunningMatch? Match => RunningMatch.Current;
    static GlobalGameData Settings => GlobalGameData.Instant;
    static bool IsCarom => !Discipline.Current.IsPool;

    public static bool isInstantValid() => Match != null;
    public static MatchState GetMatchState() => Match?.GetMatchState ?? MatchState.Start;
    public static void ChangeMatchState(MatchState state) => Match?.ChangeMatchState(state);
    public static MatchType CurrMatchType() => Match?.CurrMatchType ?? Settings.matchType;
    public static NetMatchSyncStep CurrNetMatchSyncStep() => Match?.CurrNetMatchSyncStep ?? NetMatchSyncStep.None;
    public static void SetNetMatchSyncStep(NetMatchSyncStep syncStep) => Match?.CurrNetMatchSyncStep = syncStep;
    public static void SetMatchUserGameOut() => Match?.MatchUerGameOut();

    public static Player? GetPlayer(int index) => Match?.GetPlayer(index);
    public static Player? GetPlayerFromSerialID(long serialID) => Match?.GetPlayerFromSerialID(serialID);
    public static long GetCurrTurnSerialID() => Match?.GetCurrTurnSerialID ?? 0;
    public static Player? GetCurrTurnPlayer() => Match?.GetCurrTurnPlayer();
    public static Player? GetPrevTurnPlayer() => Match?.GetPrevTurnPlayer();
    public static bool isCurrTurnAIPlayer() => Match is { isCurrTurnAIPlayer: true };
    public static bool isMyTurn() => Match?.isMyTurn ?? true;

    /// <summary>
    /// The name that is shown for a player. Two players at one machine are named by their seats. In the replay of such a shot, its shooter
    /// has the name of the player who stored it.
    /// </summary>
    public static string NameOf(Player? player) => player == null ? ""
        : isMissionStage() || isTutorialMode() ? NetData.Instant.AccountProfile.account.nickName ?? ""
        : isExerciseMatch() && player == GetCurrTurnPlayer() && GetVideoReplay() is { OwnerName: not "" and var owner } ? owner
        : isExerciseMatch() ? Texts.Get(player.arrayIndex == 0 ? Say.Player1 : Say.Player2)
        : player.nickName ?? "";

    public static bool isAIPlayerFromSerialID(long serialID) => GetPlayerFromSerialID(serialID) is { aiPlayer: true };
    public static int GetCurrTunrPlayer_CharPower() => GetCurrTurnPlayer()?.CharStat.stat_power ?? 0;
    public static int GetCurrTunrPlayer_CharSpin() => GetCurrTurnPlayer()?.CharStat.stat_spin ?? 0;
    public static int GetCurrTunrPlayer_CharAim() => GetCurrTurnPlayer()?.CharStat.stat_aim ?? 0;
    public static int GetCurrTunrPlayer_CharTime() => GetCurrTurnPlayer()?.CharStat.stat_time ?? 0;

    public static bool IsCallDue() => Match is { IsCallDue: true };
    public static bool isBreakingStep() => Match is { isBreakingStep: true };
    public static bool isBreakCueBall() => Match is { isBreakCueBall: true };
    public static bool isFreeCueBall() => Match is { isFreeCueBall: true };
    public static int GetMode9BallTargetBallId() => Match?.TargetBallId ?? -1;

    /// <summary>Whether the rules let the cue ball hit this ball first.</summary>
    public static bool MayHitFirst(int ball) => Match?.MayHitFirst(ball) ?? true;

    public static string GetTurnTask() => Match?.TurnTask ?? "";
    public static string GetTurnReason() => Match?.TurnReason ?? "";
    public static string GetShotResult() => Match?.ShotResult ?? "";
    public static string GetShotStory() => Match?.ShotStory ?? "";
    public static string GetEndReason() => Match?.EndReason ?? "";
    public static string GetEndScore() => Match?.EndScore ?? "";

    /// <summary>The ball that the last shooter should have hit first, where only a single one was allowed.</summary>
    public static int GetMissedBall() => Match?.MissedBall ?? 0;

    /// <summary>The ball that the last shooter potted in another pocket than the one called; 0 for none.</summary>
    public static int GetStrayBall() => Match?.StrayBall ?? 0;

    /// <summary>A suggestion where to aim, in degrees; 0 for none.</summary>
    public static double GetBestCueAngle() => Match?.GetBestCueAngle() ?? 0;

    /// <summary>The number of the shooter's cue ball: at carom each player has their own.</summary>
    public static int GetCurrCueBallIndex()
    {
        if (GameManager.Instant is { IsReplaying: true } table) return table.GetCueBallIndex();
        return IsCarom && GetCurrTurnPlayer() is { } player ? (int)player.cushionBall : 0;
    }

    public static double GetGameModeBallScale() => Discipline.Current.BallScale;

    public static bool isExerciseMatch() => Match is { isExerciseMatch: true };
    public static bool isRaceMatch() => Match is { isRaceMatch: true };
    public static bool isClubRaceMatch() => Match is { isClubRaceMatch: true };
    public static bool isRaceMyWin() => Match is { isRaceMyWin: true };

    /// <summary>Always false: only the server knows which club has won.</summary>
    public static bool isClubRaceMyWin() => false;

    public static bool isMissionStage() => Settings.matchType == MatchType.MissionStage;
    public static bool isSingleScenarioPlay() => IsCarom && isMissionStage() && Match?.IsFreePlay == false;
    public static bool isMissionStageFreePlay() => IsCarom && isMissionStage() && Match?.IsFreePlay == true;

    /// <summary>False where this client plays all turns: in practice, races and mission stages.</summary>
    public static bool hasTurnOverMatch() =>
        Settings.matchType is not (MatchType.Exercise or MatchType.Race or MatchType.MissionStage or MatchType.ClubRace);

    /// <summary>Whether two players play for a pot.</summary>
    public static bool IsBetting() =>
        Match is { isRaceMatch: false, isClubRaceMatch: false, isExerciseMatch: false }
        && Discipline.Current.IsBettingRule(GetRoomMatchRule());

    public static bool isTutorialMode() => TutorialManager.IsTutorialMode;
    public static bool isVideoReplay() => Settings.videoReplay;

    /// <summary>Null unless a stored shot is shown.</summary>
    public static VideoReplay? GetVideoReplay() => Match?.Replay;
    public static byte isVideoPlayMenuMode() => Settings.videoPlayMenuMode;
    public static bool isShotRecordSave() => Discipline.Current.Table != null;

    public static bool isShotClipSave() => Settings.shotClipSave;

    public static bool isCushionLine() => false;

    /// <summary>Seconds; 0 for a match without a time limit.</summary>
    public static float GetTotalMatchTime() => Match?.GetTotalMatchTime ?? 0;
    public static float GetCurrMatchTime() => Match?.GetCurrMatchTime ?? 0;
    public static float RemainMatchTime() => Match?.RemainMatchTime ?? 10000;

    public static bool isChampionRoomMatch() => NetData.Instant.champMatchInfo != null;
    public static int GetChampionRoomMatchScore() => NetData.Instant.champMatchInfo?.targetScore ?? 0;
    public static EGAME_ROOM_RULE1 GetChampionRoomMatchRule() =>
        NetData.Instant.champMatchInfo?.gameRoomRule1 ?? _3CUSHION_CHAMPION_RANDOM;

    public static EGAME_ROOM_RULE1 GetRoomMatchRule() => GetVideoReplay()?.Rule ?? RoomMatchRule();

    static EGAME_ROOM_RULE1 RoomMatchRule() => isChampionRoomMatch() ? GetChampionRoomMatchRule() : RoomUtils.RoomRule1();
    public static bool Is3CushionBettingRule() => RoomUtils.Is3CushionBettingRule(GetRoomMatchRule());
    public static bool is8BallCardRule() => RoomUtils.Is8BallCardRule(GetRoomMatchRule());
    public static bool is3CushionOutsideRailScore() =>
        GetRoomMatchRule() is _3CUSHION_STANDARD_OUTSIDERAIL or _3CUSHION_BETTING_OUTSIDERAIL;
    public static bool Is3CushionEnd() =>
        isChampionRoomMatch() ? RoomUtils.Is3CushionEnd(GetChampionRoomMatchRule()) : RoomUtils.Is3CushionEnd();

    public static bool isMode4Ball3CushionFinish(int playerIndex) => Match is { } match && match.isMode4Ball3CushionFinish(playerIndex);

    /// <summary>Points that win the match; 0 where it isn't won by points.</summary>
    public static int GetGoalScore()
    {
        const int ClubRace = 10;
        if (GetVideoReplay() is { } replay) return replay.Goal;
        if (MissionStageMatch.Instant?.StageData?.Goal is { } points) return points;
        if (isExerciseMatch()) return Discipline.Current.PracticeGoal;
        if (Settings.matchType == MatchType.ClubRace) return ClubRace;
        if (isChampionRoomMatch()) return GetChampionRoomMatchScore();
        if (Settings.matchType == MatchType.Race && Discipline.Current.RaceGoal is { } goal) return goal;
        return RoomUtils.RoomScore();
    }

    /// <summary>Whether the current shooter's cue is of the rarest kind.</summary>
    public static bool isCurrentLegendCue() => GetCurrCue().Rareness == CueRareness.Legend;

    /// <summary>The current shooter's cue.</summary>
    public static CueInfo GetCurrCue() =>
        GetVideoReplay() is { } replay ? replay.CueOf(GetCurrTurnPlayer()) : isMyTurn() ? CueModel.MyCue : CueModel.OpponentCue;

    public static void MatchKeepRejoin() => Match?.MatchKeepRejoin();
    public static void MatchKeepRejoinShotResult() => Match?.MatchKeepRejoinShotResult();
    public static bool isNetReconnectPossible() => Match?.isNetReconnectPossible ?? true;
    public static void BackPreviousBalls() => Match?.BackPreviousBalls();
    public static bool isUseItemPossible() => Match is { isUseItemPossible: true };

    /// <summary>In practice: gives the turn back to the other player, who played the last shot.</summary>
    public static void RollbackExerciseMatchTurn()
    {
        if (isExerciseMatch()) Match!.RollbackExcersieMatchTurn();
    }

    /// <summary>
    /// Takes the server's result of a shot: ends the turn if this client's player has shot, and corrects balls that lie elsewhere on this
    /// table.
    /// </summary>
    public static void Network_rs_pvp_shot_result_b(rs_pvp_shot_result_b message)
    {
        Network_rs_pvp_shot_result(message.userSerial);
        Match?.TakeReport(message);
    }

    public static void Network_rs_pvp_shot_result(long serialID)
    {
        if (NetData.Instant.isMySerialID(serialID)) ChangeMatchState(MatchState.TurnWait);
        Match?.Network_rs_pvp_shot_result(serialID);
    }

    static MatchTutorialStep tutorialStep = MatchTutorialStep.CueRotate;

    public static MatchTutorialStep GetTutorialStep() => tutorialStep;
    public static void SetTutorialStep(MatchTutorialStep step) => tutorialStep = step;
    public static void IncTutorialStep() => tutorialStep++;
}
