/*
 * Runs the shipped lessons that start from the equipment, character and slot machine menus,
 * against the game's own resources. Each test puts those resources in place before it opens the
 * home scene, then starts a lesson through ItemLesson or TutorialManager and plays it with a
 * simulated hand. The checks read TutorialManager's static state, which shows whether a lesson is
 * running.
 */
using Felthaven.Engine.Services.Resources;
using Felthaven.Engine.Services.Storage;
using Felthaven.Game.Tutorial;

namespace Felthaven.Game.Tests.Tutorial;

/// <summary>Lessons that some menus give when players first have a use for them.</summary>
public sealed class ExtraTutorialTests : GameTest
{
    const string Pieces = Say.CuePiecesTab;

    readonly Hand hand = new();

    [Fact]
    public void A_player_with_chips_and_a_single_cue_is_shown_once_where_cue_pieces_are()
    {
        Stage.Resources = new ResourceFolder(UserFolders.Shipped, Stage.Log);
        OpenPlace("home");
        hand.Run(2);
        TutorialManager.IsTutorialClear = true;
        // The arrays are parallel: entry 0 of each one together describes a single stack, here 99
        // of item 2000.
        NetworkSession.Instant.NetworkEvent.Call_rs_consumable_load(
            new rs_consumable_load { consumableSerial = [1], consumableIndex = [2000], consumableAmount = [99], createDate = [0] });
        // Exactly one cue may be left. Its key, its Serial and equippedCueSerial have to agree, so
        // all three are 7.
        CueModel.MyCueData.Clear();
        CueModel.MyCueData[7] = new CueData { Serial = 7, Index = 1101, Grade = 1, CurrLvl = 1 };
        NetData.Instant.AccountProfile.account.equippedCueSerial = 7;

        ReferenceManager.ShowMyEquipmentMenu();
        ItemLesson.BeginIfOfUse();
        hand.Until("Cuby explains it", () => hand.Sees(Texts.Get("79000701")), 3);
        hand.Press(Texts.Get("79000104"));
        // Being on the "Tutorial" layer is what marks the tab as highlighted, so merely finding it
        // wouldn't be enough.
        hand.Until(
            "an arrow points at the pieces",
            () => hand.Sees(Texts.Get("79000702")) && hand.Find(Pieces) is { Object.LayerName: "Tutorial" },
            4);
        hand.Press(Pieces);
        hand.Until("it is over", static () => !TutorialManager.IsTutorialMode, 2);

        hand.Hit(Key.Escape);
        hand.Run(1);
        // The same menu with the same items must start nothing on the second visit.
        ReferenceManager.ShowMyEquipmentMenu();
        ItemLesson.BeginIfOfUse();
        hand.Run(1);
        Assert.False(TutorialManager.IsTutorialMode);
    }

    [Theory, InlineData(false), InlineData(true)]
    public void The_back_key_answers_Cuby_and_the_lesson_goes_on(bool isAboutCharacters)
    {
        Stage.Resources = new ResourceFolder(UserFolders.Shipped, Stage.Log);
        OpenPlace("home");
        hand.Run(2);
        if (isAboutCharacters) ReferenceManager.ShowOpenMyCharacterMenu();
        else ReferenceManager.ShowSlotMachineMenu();
        hand.Run(1);
        if (isAboutCharacters) TutorialManager.Instant.StartCharTutorial();
        else TutorialManager.Instant.StartSlotTutorial();
        hand.Run(1);
        hand.Hit(Key.Escape);
        hand.Run(1);
        Assert.True(TutorialManager.IsTutorialMode);
        // The key moved the lesson on to step 1, and the menu under it is still open. So the
        // lesson took the key before the menu could close on it.
        Assert.Equal(1, TutorialManager.Instant.CurrentStep);
        Assert.Single(BackButtonManager.Instant.ActiveMenus);
    }

    /// <summary>When the game closes, the tutorial ends before the menu that it explains.</summary>
    [Theory, InlineData(false), InlineData(true)]
    public void The_game_can_be_closed_during_a_lesson(bool isAboutCharacters)
    {
        Stage.Resources = new ResourceFolder(UserFolders.Shipped, Stage.Log);
        OpenPlace("home");
        hand.Run(2);
        // Here the lesson starts before its menu opens, the reverse of the test above.
        if (isAboutCharacters) TutorialManager.Instant.StartCharTutorial();
        else TutorialManager.Instant.StartSlotTutorial();
        if (isAboutCharacters) ReferenceManager.ShowOpenMyCharacterMenu();
        else ReferenceManager.ShowSlotMachineMenu();
        hand.Run(1);
        Assert.True(TutorialManager.IsTutorialMode);
        Restart();
        Assert.Empty(Errors);
    }
}
