/*
 * Shows the stored shots as cards in a scrolling grid and carries out what the player does with
 * them. Fill builds one card per record in record order, so a card's place in the grid is its
 * record's index, and TakeNames, Watch, Share and Delete rely on that. Open fills the page and
 * asks the server which shots are shared; ShowStates brings the marks up to date afterwards. Typed
 * names live only in the cards until TakeNames stores them, so it has to run before the cards are
 * rebuilt.
 */
namespace Felthaven.Game.Shots;

/// <summary>The shots that the player keeps: to watch again, to name, to share, to throw away.</summary>
sealed class MyShotsPage : Component
{
    /// <summary>
    /// Two cards of 444 fit into 904 with 16 to spare. The scroll area is wider by twice Fade, 928,
    /// and its track shorter by the same, 496.
    /// </summary>
    const int ListWide = 904, ListHigh = 520, Fade = 12;

    readonly ServerCall<rs_shot_clip_list> asking;
    readonly Label count = new("", TextStyles.Item)
    {
        Pivot = Pivot.Left,
        At = new(-124f, 60f),
        Sizing = TextSizing.Shrink,
        Size = (248, 30),
    };
    readonly ThinRail room = new(248) { At = new(0f, 26f) };
    readonly Grid grid = new(ShotCard.Wide + Space.Gap, ShotCard.High + Space.Gap, perLine: 2)
    {
        At = new((ShotCard.Wide + Space.Gap) / -2f, 0f),
    };
    readonly ScrollArea list;
    readonly Label nothing = new("", TextStyles.Body) { Key = Say.YouHaveNoSavedShotsYet, At = new(156f, -30f) };

    /// <summary>How far the list was scrolled when the player left to watch a shot.</summary>
    Vector2 leftAt;

    public MyShotsPage()
    {
        asking = new(this);
        Children =
        [
            new InkPlane(296, 200)
            {
                At = new(-460f, 96f),
                Children =
                [
                    count,
                    room,
                    new Label("", TextStyles.Body)
                    {
                        Key = Say.TheMenuOfAMatchSaves,
                        Pivot = Pivot.TopLeft,
                        At = new(-124f, -4f),
                        Writing = { BoxWidth = 248 },
                    },
                ],
            },
            list = new ScrollArea(ListWide + 2 * Fade, ListHigh) { Name = "Shots", Fade = Fade, At = new(156f, -64f), Children = [grid] },
            new ScrollTrack(list, ListHigh - (2 * Fade)) { At = new(624f, -64f) },
            nothing,
        ];
    }

    static ShotRecordManager Records => ShotRecordManager.Instant;

    static GlbalSelectMyShotMetaData Chosen => SharedShots.Instant.glbalSelectMyShotMetaData;

    public void Open()
    {
        Fill();
        list.View.Progress = leftAt;
        // The place is used once: unless Watch sets it again, the next Open starts from the
        // default position.
        leftAt = default;
        SharedShots.RequestMyClips(asking);
    }

    /// <summary>Called when the server has reported which of the shots are shared.</summary>
    public void ShowStates()
    {
        foreach (SceneObject card in grid.Object.Children) card.Get<SavedShotCard>()?.ShowState();
    }

    /// <summary>Stores the names that the player has typed, even if they weren't confirmed.</summary>
    public void TakeNames()
    {
        // Counts children without a card too, to stay in step with the record indexes. TakeName
        // returns null for an empty or unchanged name, so repeated calls don't store a name twice.
        int index = 0;
        foreach (SceneObject card in grid.Object.Children)
        {
            if (card.Get<SavedShotCard>()?.TakeName() is { } name) Records.RecordRename(index, name);
            index++;
        }
    }

    void Fill()
    {
        int shots = Records.ShotRecordCurrentCount;
        count.Text = Say.SavedShots(shots);
        // Max prevents a division by zero, and the cast a whole-number division: 5 shots of 20
        // give 0.25, not 0.
        room.Value = shots / (float)Math.Max(1, PAM.Instant.ShotRecordMaxCount);
        nothing.On = shots == 0;
        grid.Fill(Enumerable.Range(0, shots), NewCard);
    }

    SceneObject NewCard(int index) => new SavedShotCard(Records.GetShotRecordRootNode(index))
    {
        Named = TakeNames,
        Watched = () => Watch(index),
        Shared = () => Share(index),
        Deleted = () => AskToDelete(index),
    };

    void Watch(int index)
    {
        if (KeepShot.Read(Records.GetShotRecordRootNode(index)) is not { } shot)
        {
            PopupManager.Instant.AddToastMsg(null, Texts.Get(Say.ThisShotIsDamagedAndCant));
            return;
        }

        // A shot that can't be read has returned above, with the page left as it was. The names
        // are stored before the record is fetched for Choose.
        TakeNames();
        leftAt = list.View.Progress;
        RecordNode record = Records.GetShotRecordRootNode(index)!;
        Chosen.Choose(record, SharedShots.Instant.StateOf(record["record_serial"].Long) != SharedState.None);
        VideoReplay.Watch(shot);
    }

    /// <summary>Plays the shot first. Afterwards the player can choose badges for it, and share it.</summary>
    void Share(int index)
    {
        // Null means that nothing speaks against sharing. The connection is tested first, so the
        // state is looked up only while connected; the last arm takes the states that the cards
        // mark as a best shot.
        string? refusal = !NetworkSession.isConnected
            ? Say.TheServerDidntAnswerPleaseTry
            : SharedShots.Instant.StateOf(Records.GetShotRecordSerial(index)) switch
            {
                SharedState.None => null,
                SharedState.Shared => Say.YouHaveSharedThisShotAlready,
                _ => Say.ThisShotIsOne,
            };
        if (refusal == null) Watch(index);
        else PopupManager.Instant.AddToastMsg(null, Texts.Get(refusal));
    }

    void AskToDelete(int index)
    {
        GenericPopup? question = PopupManager.Instant.AddMsgBoxOkCancel(
            () => Delete(index), null, Texts.Get(Say.DeleteThisShot), Texts.Get(Say.Delete), Texts.Get(Say.Cancel), instantCallback: true);
        if (question != null) question.AcceptButton.Kind = ButtonKind.Danger;
    }

    void Delete(int index)
    {
        // Has to come before the removal, while cards and records still match by index, and before
        // Fill replaces the cards with the typed text in them.
        TakeNames();
        Records.RemoveShotRecord(index);
        // The buttons of the old cards hold the old indexes, so all cards are built anew. The list
        // may now be shorter than the scroll position allows for, hence KeepInside.
        Fill();
        list.View.KeepInside();
    }
}
