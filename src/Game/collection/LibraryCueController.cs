using Felthaven.Game.Cues.Detail;

namespace Felthaven.Game.Collection;

/// <summary>The page with all cues of the game, one rareness at a time.</summary>
sealed partial class LibraryCueController : Controller
{
    const float Step = 206f;
    const int Above = 14, Below = 32;

    readonly RecycledList list;
    readonly ScrollArea area;

    public LibraryCueController()
    {
        On = false;
        list = new RecycledList(Step)
        {
            Horizontal = true,
            NewRow = static () => new CollectedCueCard(),
            WhenShown = ShowCard,
            Rows = 0,
            At = new(0f, (Below - Above) / 2f),
        };
        area = new ScrollArea(Screen.UnitsWide, CueCard.CardHeight + Above + Below)
        {
            Sideways = true,
            View = { Margin = new(Space.Edge - (Step - CueCard.CardWidth) / 2f, 0f) },
            At = new(0f, (Above - Below) / 2f),
            Children = [list],
        };
        Children = [area];
    }

    /// <summary>
    /// The rareness whose cues are shown, from 0 for common cues to 3 for legends. The choice is kept when the page closes.
    /// </summary>
    public int Rareness
    {
        get;
        set
        {
            field = value;
            if (IsActive) InitData();
        }
    } = 3;

    IReadOnlyList<CueData> Cues => LibraryCueModel.Instant.LibraryCueDatas[Rareness];

    protected override void InitData()
    {
        list.Rows = Cues.Count;
        list.Refresh();
        area.View.ToStart();
    }

    /// <summary>Called when the player has got or lost a cue, as at the end of a trial.</summary>
    [Hears(nameof(ReferenceManager.CueChangeData))]
    void ShowOwned()
    {
        if (IsActive) list.Refresh();
    }

    void ShowCard(SceneObject shown, int place, int index)
    {
        CueData cue = Cues[index];
        CollectedCueCard card = shown.Get<CollectedCueCard>()!;
        card.Name = $"Cue {cue.Index}";
        card.Set(cue);
        card.Clicked = () => Open(cue);
    }

    static void Open(CueData cue)
    {
        CueDetailPopupModel.Instant.SetCurrentCueData(cue);
        ReferenceManager.ShowCueDetailPopup();
    }
}
