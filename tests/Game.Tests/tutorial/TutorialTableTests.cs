/*
 * Feeds small hand-written step tables to the tutorial and checks which step comes next. Begin
 * stores a table as a resource and starts the tutorial, and Answer then waits for a message and
 * presses its button. The rows are tab-separated in the order of Header, so one missing tab
 * changes what a row means.
 */
using Felthaven.Game.Tutorial;

namespace Felthaven.Game.Tests.Tutorial;

/// <summary>The order of the tutorial's steps, whatever they show.</summary>
public sealed class TutorialTableTests : GameTest
{
    const string Header = "index\tchapter\tstep\tnote\tactionType\tparam1\tparam2\tparam3\tparam4\ttarget";

    readonly Hand hand = new();

    static TutorialManager Manager => TutorialManager.Instant;

    [Fact]
    public void Reading_ends_at_the_first_line_that_is_no_step()
    {
        // The third row has nine fields instead of ten, so reading stops there and the sound
        // fourth row is lost too: chapter 2 doesn't exist. Chapter 1 is sorted by step, 10 before
        // 20, which gives the indexes 2, 1.
        string[] lines =
        [
            Header, "1\t1\t20\t\t7\t\t\t\t\t", "2\t1\t10\t\t0\ta\tb\tc\t\t", "3\t2\t1\t\t7\t\t\t\t", "4\t2\t2\t\t7\t\t\t\t\t",
        ];
        Dictionary<int, BS_TUTORIAL[]> read = TutorialSteps.Read(string.Join("\r\n", lines));
        Assert.Equal([2, 1], read[1].Select(static step => step.index));
        Assert.Single(read);
        // An empty line is no step either, so the good row behind it isn't read.
        Assert.Empty(TutorialSteps.Read(Header + "\n\n" + lines[1]));
    }

    /// <summary>Chapter 4 is missing, so the tutorial ends with chapter 3.</summary>
    [Fact]
    public void Chapters_follow_each_other_up_to_a_gap_and_a_restart_begins_its_chapter_anew()
    {
        // Chapter 3 stands before chapter 2 in the table, yet is played after it. Chapter 2 has
        // only a step of type 10, which passes without an answer.
        Begin(
            "1\t1\t1\t\t0\t\tone\tgo\t\t", "2\t3\t1\t\t0\t\tthree\tgo\t\t", "3\t2\t1\t\t10\t0.1\t\t\t\t",
            "4\t3\t2\t\t0\t\tlast\tgo\t\t", "5\t5\t1\t\t0\t\tslots\tgo\t\t");
        Answer("one");
        Answer("three");
        // The tutorial has reached "last", the second step of chapter 3. After the restart it
        // shows "three" again, the first one.
        Restart();
        using Hand again = new();
        Assert.True(Manager.StartMainTutorial());
        again.Run(0.5);
        Assert.True(again.Sees("three"));
        again.Press("go");
        again.Run(0.5);
        again.Press("go");
        again.Run(0.5);
        Assert.Equal((false, true, 1), (TutorialManager.IsTutorialMode, TutorialManager.IsTutorialClear, TutorialManager.CurrentChapter));
        Assert.Null(Stage.Find("UI Root Tutorial"));
    }

    [Fact]
    public void A_screen_that_is_done_too_early_ends_its_own_step_and_no_other()
    {
        Begin("1\t1\t1\t\t0\t\tone\tgo\t\t", "2\t1\t2\t\t7\t\t\t\t\t", "3\t1\t3\t\t7\t\t\t\t\t", "4\t1\t4\t\t0\t\ttwo\tgo\t\t");
        // Both calls come while step 1 is still waiting for its answer. They have to be kept for
        // steps 2 and 3, both of type 7: if one were lost, "two" wouldn't appear, and if one ended
        // step 1, "one" would be gone.
        Manager.CustomTutorialEnd();
        Manager.CustomTutorialEnd();
        hand.Run(2);
        Assert.True(hand.Sees("one"));
        Answer("one");
        hand.Until("both have ended", () => hand.Sees("two"), 3);
    }

    [Fact]
    public void Only_the_highlighted_button_can_be_pressed_and_steps_without_their_button_are_left_out()
    {
        int pressed = 0, other = 0;
        Stage.Add(InterfaceRoot.WithCamera("Menu")).Children =
        [
            new Panel
            {
                Children =
                [
                    new MenuButton("Wanted") { Name = "Wanted", At = new(-200f, 0f), Clicked = () => pressed++ },
                    new MenuButton("Other") { Name = "Other", At = new(200f, 0f), Clicked = () => other++ },
                ],
            },
        ];
        // No object is called Nowhere, so step 1 is skipped and the hint of step 2 appears.
        Begin("1\t1\t1\t\t3\tleft\t\t\t\tNowhere", "2\t1\t2\t\t18\tleft\t\t\thint\tWanted", "3\t1\t3\t\t10\t\t\t\t\t");
        hand.Until("the wanted one shines", () => hand.Sees("hint"), 5);
        hand.PressAt(Hand.OnScreen(Stage.Find("Other")!));
        Assert.Equal(0, other);
        // Highlighting must not leave the button displaced, so its place is compared again after
        // the lesson has let go of it.
        Vector3 place = Stage.Find("Wanted")!.ScenePosition;
        hand.Press("Wanted");
        hand.Run(0.5);
        hand.Press("Other");
        Assert.Equal((1, 1, place), (pressed, other, Stage.Find("Wanted")!.ScenePosition));
        Assert.False(hand.Sees("hint"));
    }

    /// <summary>
    /// Works for steps that have the words in param2 and "go" in param3.
    /// </summary>
    void Answer(string words)
    {
        hand.Until($"Cuby says {words}", () => hand.Sees(words), 2);
        hand.Press("go");
        hand.Run(0.5);
    }

    void Begin(params string[] steps)
    {
        AddResource("Table/Tutorial_Table.csv", string.Join("\r\n", [Header, .. steps]));
        Assert.True(Manager.StartMainTutorial());
    }
}
