/*
 * Carries out the current tutorial step according to its actionType and decides what ends it.
 * ActionStart hands the step to ActionTutorial, which shows something or does the work at once.
 * The step then ends immediately, after a delay, by a press on the message box or the dark cover,
 * or when OnFrame's polling through WatchScreen or Point finds the task done. These ways lead to
 * ActionEnd, which moves CurrentStep on and schedules the next step; a pause moves CurrentStep on
 * by itself instead.
 */
using System.Globalization;
using Type = Felthaven.Core.Data.Records.BS_TUTORIAL.Type;
using SceneType = Felthaven.Game.App.Start.KWSceneManager.SceneType;

namespace Felthaven.Game.Tutorial;

/// <summary>What each kind of step does, and how it ends.</summary>
public sealed partial class TutorialManager
{
    /// <summary>The server's number for the finished tutorial.</summary>
    const int Finished = 1;

    /// <summary>
    /// Reports the finished tutorial. Belongs to <see cref="NetData"/>, since the tutorial itself is gone before the answer comes.
    /// </summary>
    readonly ServerCall<rs_set_event> finishing = new(NetData.Instant);

    TableLesson lesson = null!;
    /// <summary>
    /// True from the start of a MessageTop step until the cover is pressed, so that presses on the
    /// cover during other kinds of step don't end them.
    /// </summary>
    bool waitsForDark;
    SceneType customScene;

    void ActionTutorial(in BS_TUTORIAL step)
    {
        switch (step.actionType)
        {
            case Type.MessageNPC or Type.MessageNPCWithDia:
                overlay.EnableBlackBG(true);
                overlay.ShowMessageNPC(
                    Texts.Get(step.param1), Texts.Get(step.param2), Texts.Get(step.param3), step.actionType == Type.MessageNPCWithDia);
                break;
            case Type.MessageTexture:
                overlay.EnableBlackBG(true);
                overlay.ShowMessageTexture(Texts.Get(step.param1), Texts.Get(step.param2), GuidePage(Whole(step.param3)));
                break;
            case Type.MessageTop:
                overlay.EnableBlackBG(true);
                overlay.ShowMessageTop(Texts.Get(step.param1));
                waitsForDark = true;
                break;
            case Type.ChangeScene:
                ChangeScene(step.param1);
                EndAfter(step.param2);
                break;
            case Type.Custom:
                overlay.EnableBlackBG(false);
                customScene = KWSceneManager.Instant.CurrScene;
                break;
            case Type.Pause:
                StandStill();
                break;
            case Type.WaitAndNext:
                EndAfter(step.param1);
                break;
            case Type.MainLobbyMiddleCheck:
                QueueManager.IterateAfterLoginQueue();
                ReferenceManager.StartLockState();
                ActionEnd(0f);
                break;
            case Type.ScreenAdjust:
                if (step.param1 is "on" or "off") overlay.Adjust(step.param1 == "on");
                ActionEnd();
                break;
            case Type.BlackBG:
                if (step.param1 is "on" or "off") overlay.EnableBlackBG(step.param1 == "on");
                // The table gives darkness from 0 to 255: "204" becomes 0.8.
                if (step.param2 != "") overlay.SetDarkness(Number(step.param2) / byte.MaxValue);
                ActionEnd(0f);
                break;
            case Type.PlayEffectSound:
                JukeBox.Instant.Play(step.param1, false, Number(step.param2));
                ActionEnd(0f);
                break;
            case Type.ForceEnterSingleMission:
                EnterTable(Whole(step.param1));
                ActionEnd();
                break;
            case Type.SendPacketCharEquip:
                EquipFirstCharacter();
                ActionEnd();
                break;
            case Type.TutorialClear:
                finishing.On_rq_set_event(Finished);
                FirebaseManager.Report(Milestone.TutorialDone);
                ActionEnd(0f);
                break;
            case Type.SendPacketCueLevelup:
                ActionEnd(0f);
                break;
            case Type.SendPacketCharTutorialEnd:
                ActionEnd();
                break;
            default:
                BeginPointing();
                break;
        }
    }

    /// <summary>
    /// ActionEnd ignores calls while the step has already ended, so a second press before the next
    /// step begins doesn't skip one.
    /// </summary>
    void EndBoxed(Action hide)
    {
        hide();
        ActionEnd();
    }

    void PressDark()
    {
        if (!waitsForDark) return;
        waitsForDark = false;
        EndBoxed(overlay.HideMessageTop);
    }

    /// <summary>Ends the step after some seconds. If the text is empty, the step doesn't end by itself.</summary>
    void EndAfter(string seconds)
    {
        if (seconds != "") CallLater(EndTimed, Number(seconds));
    }

    /// <summary>
    /// Needed because ActionEnd takes a delay, so it can't itself be passed as a callback without
    /// parameters.
    /// </summary>
    void EndTimed() => ActionEnd();

    /// <summary>Pauses the tutorial until another login, or until a menu starts a chapter.</summary>
    void StandStill()
    {
        overlay.EnableBlackBG(false);
        IsTutorialMode = false;
        // ActionEnd would schedule the next step, so the index is moved on here. BeginAction later
        // resumes behind the pause, or in the next chapter if the pause was the last step.
        CurrentStep++;
        if (CurrentStep >= Chapter.Length) OpenNextChapter();
    }

    static void ChangeScene(string name)
    {
        if (name == "") return;
        // Names are case-sensitive. An unknown one leads to the title, where OnFrame breaks the
        // tutorial off.
        SceneType scene = Enum.TryParse(name, out SceneType known) ? known : SceneType.TitleScene;
        if (scene == SceneType.LobbyScene2) GlobalGameData.Instant.matchType = MatchType.Lobby;
        KWSceneManager.Instant.ChangeScene(scene);
    }

    void EnterTable(int room)
    {
        lesson.Begin();
        RoomUtils.SetGameInfo(room);
        GlobalGameData.Instant.videoReplay = false;
        KWSceneManager.Instant.ChangeScene(SceneType.GameScene);
    }

    static void EquipFirstCharacter()
    {
        // Without an owned character nothing is sent, and the step ends all the same.
        if (CharacterModel_Global.Instant.myCharacterData.Values.FirstOrDefault(static character => character.Owned) is { } first)
            NetworkSession.Instant.On_rq_char_equip(0, first.charSerial);
    }

    /// <summary>Waits until the player has done the step's task in the current scene. Leaving the scene ends the whole chapter.</summary>
    void WatchScreen()
    {
        if (!KWSceneManager.Instant.isEqualCurrent(customScene))
        {
            overlay.Clear();
            customEnds = 0;
            // ActionEnd adds one, which puts the index past the chapter's end: in a chapter of 8
            // steps, 7 becomes 8, and the next chapter opens or the tutorial finishes.
            CurrentStep = Chapter.Length - 1;
            ActionEnd();
            return;
        }

        // Runs before the count is checked, so a task that the lesson reports during this update
        // ends the step in the same frame.
        if (customScene == SceneType.GameScene) lesson.Update();
        if (customEnds == 0) return;
        customEnds--;
        ActionEnd();
    }

    static string GuidePage(int page)
    {
        if (TableUtil.Find<BS_GUIDETABLE>(page) is not { } row) return "";
        // Swaps the language in the picture's name: "page3_en" becomes "page3_de.jpg" if the code
        // is "de".
        return $"{PAM.Instant.GlobalGuideImageURL}{row.Image_Name.Split('_')[0]}_{GameLanguage.Named(Texts.Language).Code}.jpg";
    }

    /// <summary>
    /// Text that isn't a whole number, such as "1.5", or that overflows gives 0.
    /// </summary>
    static int Whole(string text) => int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out int number) ? number : 0;

    /// <summary>
    /// Reads "0.5" alike in every country; unreadable text gives 0.
    /// </summary>
    static float Number(string text) =>
        float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out float number) ? number : 0f;
}
