namespace Felthaven.Game.Shots;

/// <summary>The shots that the player keeps: to watch again, to name, to throw away.</summary>
[Menu("GUI/UI_Lobby/ComponentMenu/GlobalShareVideoMenu")]
sealed partial class GlobalShareVideoMenuController : ComponentMenuController
{
    const int ListWide = 904, ListHigh = 600, Fade = 12;

    readonly Label count = new("", Letters.Item) { Pivot = Pivot.Left, At = new(-124f, 60f), Sizing = TextSizing.Shrink, Size = (248, 30) };
    readonly ThinRail room = new(248) { At = new(0f, 26f) };
    readonly Grid grid = new(SavedShotCard.Wide + Space.Gap, SavedShotCard.High + Space.Gap, perLine: 2)
    {
        At = new((SavedShotCard.Wide + Space.Gap) / -2f, 0f),
    };
    readonly ScrollArea list;
    readonly Label nothing = new("", Letters.Body) { Key = "22010135", At = new(156f, -30f) };

    /// <summary>How far the list was pulled when the player went to watch a shot.</summary>
    Vector2 leftAt;

    public GlobalShareVideoMenuController()
    {
        Title = "62003003";
        Window =
        [
            new InkPlane(296, 200)
            {
                At = new(-460f, 164f),
                Children =
                [
                    count,
                    room,
                    new Label("", Letters.Body) { Key = "22010133", Pivot = Pivot.TopLeft, At = new(-124f, -4f), Writing = { BoxWidth = 248 } },
                ],
            },
            list = new ScrollArea(ListWide + (2 * Fade), ListHigh + (2 * Fade)) { Name = "Shots", At = new(156f, -36f), Children = [grid] },
            new ScrollTrack(list, ListHigh - (2 * Fade)) { At = new(624f, -36f) },
            nothing,
        ];
        list.Panel.Softness = list.View.Margin = new Vector2(0f, Fade);
    }

    static ShotRecordManager Records => ShotRecordManager.Instant;

    [Hears(nameof(ReferenceManager.OpenGlobalShareShotVideoMenu))] void Open() => ShowView();

    protected override void InitData()
    {
        Fill();
        list.View.Progress = leftAt;
        leftAt = default;
    }

    protected override void ResetData() => TakeNames();

    void Fill()
    {
        int shots = Records.ShotRecordCurrentCount;
        count.Text = Texts.Format("62003024", shots);
        room.Value = shots / (float)Math.Max(1, PAM.Instant.ShotRecordMaxCount);
        nothing.On = shots == 0;
        grid.Fill(Enumerable.Range(0, shots), NewCard);
    }

    SceneObject NewCard(int index) => new SavedShotCard(Records.GetShotRecordRootNode(index))
    {
        Named = TakeNames,
        Watched = () => Watch(index),
        Deleted = () => AskToDelete(index),
    };

    /// <summary>Whoever has written a name and goes on wants to keep it.</summary>
    void TakeNames()
    {
        int index = 0;
        foreach (SceneObject card in grid.Object.Children)
        {
            if (card.Get<SavedShotCard>()?.TakeName() is { } name) Records.RecordRename(index, name);
            index++;
        }
    }

    void Watch(int index)
    {
        if (KeepShot.Read(Records.GetShotRecordRootNode(index)) is not { } shot)
        {
            PopupManager.Instant.AddToastMsg(null, Texts.Get("22010130"));
            return;
        }

        TakeNames();
        leftAt = list.View.Progress;
        VideoReplay.Watch(shot);
    }

    void AskToDelete(int index)
    {
        GenericPopup? question = PopupManager.Instant.AddMsgBoxOkCancel(
            () => Delete(index), null, Texts.Get("22010118"), Texts.Get("22010134"), Texts.Get("22000118"), instantCallback: true);
        if (question != null) question.AcceptButton.Kind = ButtonKind.Danger;
    }

    void Delete(int index)
    {
        TakeNames();
        Records.RemoveShotRecord(index);
        Fill();
        list.View.KeepInside();
    }
}
