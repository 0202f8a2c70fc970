namespace Felthaven.Game.Characters;

/// <summary>The player's team, and all characters that there are.</summary>
[Menu("GUI/UI_Lobby/ComponentMenu/Character")]
sealed partial class CharacterMenuController : ComponentMenuController
{
    const float Step = CharacterCard.CardWidth + Space.Gap;

    /// <summary>Room above and below the cards, for shadows and for badges that hang over the edges.</summary>
    const int Above = 14, Below = 32;

    readonly Tabs suits = new(Say.All, "1", "2", "3", "4") { TopLeft = (32, 232) };
    readonly TeamTable team = new() { At = new(0f, 204f) };
    readonly RecycledList list;
    readonly ScrollArea area;

    CharacterData_Global[] shown = [];

    public CharacterMenuController()
    {
        Title = Say.Characters;
        foreach (CharacterType_Global suit in Suits.All) suits.ShowSign((int)suit, suit.Sign, suit.InkOnChalk);
        suits.Chosen = ShowSuit;
        list = new RecycledList(Step) { Horizontal = true, NewRow = static () => new CharacterCard(), WhenShown = ShowCard, Rows = 0 };
        area = new ScrollArea(Screen.UnitsWide, CharacterCard.CardHeight + Above + Below)
        {
            Sideways = true,
            View = { Margin = new(Space.Edge - Space.Gap / 2f, 0f) },
            At = new(0f, -134f + (Above - Below) / 2f),
            Children = [list],
        };
        list.At = new(0f, (Below - Above) / 2f);
        Window = [team, area, new Anchor(Pivot.TopLeft) { Children = [suits] }];
    }

    /// <summary>The suit that the list shows; NONE for all characters.</summary>
    public CharacterType_Global Suit
    {
        get => (CharacterType_Global)suits.Index;
        set => suits.Index = (int)value;
    }

    static CharacterModel_Global Model => CharacterModel_Global.Instant;

    public override void ShowView()
    {
        if (TutorialCheckUtils.isExtraTutorialProcess(TutorialCheckType.CharClear)) TutorialManager.Instant.StartCharTutorial();
        base.ShowView();
    }

    protected override void InitData()
    {
        if (suits.Index == 0) ShowSuit(0);
        else suits.Index = 0;
    }

    /// <summary>Called when the menu closes: the player has seen the new characters by then.</summary>
    protected override void ResetData()
    {
        Model.RemoveNew();
        TutorialManager.LeaveMenu();
    }

    [Hears(nameof(ReferenceManager.OpenMyCharacterMenu))] void Open() => ShowView();

    /// <summary>
    /// Called when the server has changed the team or a card, and after each login. The team's members come first in the list.
    /// </summary>
    [Hears(nameof(ReferenceManager.CharListLoad))]
    [Hears(nameof(ReferenceManager.CharEquip))]
    void Refresh()
    {
        team.Refresh();
        shown = [.. Model.Of(Suit)];
        list.Rows = shown.Length;
        list.Refresh();
    }

    void ShowSuit(int suit)
    {
        Refresh();
        area.View.ToStart();
    }

    void ShowCard(SceneObject card, int place, int index) => card.Get<CharacterCard>()!.Set(shown[index], shown[index] == Next);

    /// <summary>The first character in the list that can still join the team; null if the team is full.</summary>
    CharacterData_Global? Next =>
        Model.equipCharData.Contains(null) ? Array.Find(shown, static character => character is { Owned: true, isEquip: false }) : null;
}
