/*
 * Runs the show from a queue of timed steps that InitData fills from the shared ChestModel: the
 * chest comes, it opens, one card is dealt per prize, and the button appears. OnFrame runs the
 * steps as they fall due. A press while steps are waiting runs them all at once through Hurry;
 * with none left it closes the pop-up. Clear resets everything before a show and after the pop-up
 * has moved out. Steps must be queued in order of time, since only the front one is checked.
 */
namespace Felthaven.Game.Rewards.Chest;

/// <summary>
/// A chest opens, and its prizes fly out one after the other. A press brings them all at once, the next press closes the pop-up.
/// </summary>
[Menu("GUI/UI_Lobby/PopupMenu/ObtainChestFullPopup")]
public sealed partial class ObtainChestFullPopupController : FSPopupController
{
    /// <summary>
    /// Seconds since the start, but BetweenCards is the gap from card to card and AfterCards counts
    /// from the last card.
    /// </summary>
    const float ChestComes = 0.1f, ChestOpens = 1.3f, CardsFly = 1.8f, BetweenCards = 0.1f, AfterCards = 1f;

    /// <summary>Seconds after skipping the show in which a press doesn't close the pop-up, so that the player sees the prizes.</summary>
    const float Glance = 0.5f;

    const float CardsApart = 280f, CardsHigh = 160f, Aside = 20f, RowWidth = 1216f;
    const float CardScale = 248f / PrizeCard.CardWidth;

    readonly Sprite chest = new("", 333, 245) { At = new(0f, -123f), With = [new ScaleTween { Enabled = false }] };
    readonly SceneObject cards = new("Cards");
    readonly MenuButton ok = new(Say.Ok, ButtonKind.Primary, ButtonSize.Large) { Width = 240, At = new(0f, -298f) };
    readonly Queue<(float Time, Action Step)> coming = [];

    SceneObject? burst;
    float time, hurried;

    public ObtainChestFullPopupController()
    {
        MainButton = ok;
        ok.Clicked = HideView;
        Window =
        [
            new Slab(Planes.Ground, Screen.UnitsWide, Screen.UnitsHigh)
            {
                Name = "Ground",
                With = [new HitArea(), new TouchListener { WhenClicked = GoBack }],
            },
            chest, cards, ok,
        ];
    }

    static ChestModel Chests => ChestModel.Instant;

    /// <summary>Name of the chest's picture.</summary>
    static string PictureOf(int box, bool isOpen)
    {
        // A box without a row or an icon name fails the pattern and gets the look of
        // "chapter_freebox1". An opened box of the other look gives "chapter_freebox2_02".
        string look = TableUtil.Find<BS_BOXTABLE>(box)?.IconFile is { } icon
            && icon.StartsWith("chapter_freebox2", StringComparison.Ordinal) ? "chapter_freebox2" : "chapter_freebox1";
        return $"{look}_{(isOpen ? "02" : "01")}";
    }

    public override void GoBack()
    {
        if (coming.Count > 0) Hurry();
        else if (time - hurried >= Glance) HideView();
    }

    protected override void InitData()
    {
        // Comes first because OpenPopup also calls this method in the middle of a show, whose
        // steps, cards and burst must not mix with the new ones.
        Clear();
        Chests.IsUnseen = false;
        IReadOnlyList<ObtainedItem> prizes = Chests.chestRewards;
        // Without prizes there is no chest and no step, just the button to close the pop-up.
        ok.On = prizes.Count == 0;
        if (ok.On) return;
        coming.Enqueue((ChestComes, ShowChest));
        coming.Enqueue((ChestOpens, OpenChest));
        float last = CardsFly;
        for (int i = 0; i < prizes.Count; i++)
        {
            // Each step needs its own copy, since the loop's i has moved on by the time it runs.
            int place = i;
            // Three prizes fly at 1.8, 1.9 and 2.0 s, so the button appears at 3.0 s.
            last = CardsFly + i * BetweenCards;
            coming.Enqueue((last, () => Deal(prizes[place], place, prizes.Count)));
        }

        coming.Enqueue((last + AfterCards, () => ok.On = true));
    }

    protected override void AfterMoveOut() => Clear();

    protected override void OnFrame()
    {
        time += Clock.Delta;
        while (coming.TryPeek(out var next) && time >= next.Time) coming.Dequeue().Step();
    }

    [Hears(nameof(ReferenceManager.OpenObtainChestFXPopup))]
    void OpenPopup()
    {
        // Another chest was opened while the pop-up was still showing the last one.
        if (IsActive) InitData();
        else ShowView();
    }

    void ShowChest()
    {
        chest.On = true;
        chest.Picture = PictureOf(Chests.OpenedBox, isOpen: false);
        // Relies on the ScaleTween that the field's initializer puts on the chest.
        TweenUtils.Set(chest.Object.Get<ScaleTween>()!, new Vector3(0.6f), Vector3.One, 0.22f, Curve.EaseOut);
        JukeBox.Instant.Play("POOL_CHEST_ENTER", false);
    }

    void OpenChest()
    {
        chest.Picture = PictureOf(Chests.OpenedBox, isOpen: true);
        // Kept in a field so that Clear can remove it.
        burst = Effects.Create(chest.Object, ChestBurst.Template, above: 10);
        JukeBox.Instant.Play("POOL_CUE_REWARD", false);
    }

    void Deal(ObtainedItem prize, int place, int count)
    {
        ChestCard card = new(prize) { Name = $"Card{place}" };
        cards.Add(card.Object);
        // More than four cards only fit side by side if they are smaller.
        float scale = Math.Min(1f, RowWidth / ((count - 1) * CardsApart + CardScale * PrizeCard.CardWidth));
        // Centres the row: three cards stand at -280, 0 and 280. Five would take 4 * 280 + 248 =
        // 1368 units, so the scale is 1216 / 1368, about 0.89, and the outer ones move from 560 to
        // about 498 from the middle.
        float right = CardsApart * place - CardsApart / 2f * (count - 1);
        card.Fly(new((right + Aside) * scale, 0f), new(right * scale, CardsHigh), CardScale * scale);
    }

    void Hurry()
    {
        // Starts the glance: after skipping at 1.2 s, GoBack closes the pop-up from 1.7 s on.
        hurried = time;
        while (coming.TryDequeue(out var next)) next.Step();
        // The steps just run have only started the flights of their cards, so these are ended
        // here, after the last card was dealt.
        foreach (ChestCard card in cards.GetAllInChildren<ChestCard>()) card.Land();
    }

    void Clear()
    {
        coming.Clear();
        time = 0f;
        // Lets GoBack close at once after a show that wasn't skipped: even at time 0 the
        // difference is already a full Glance.
        hurried = -Glance;
        chest.On = ok.On = false;
        cards.DestroyChildren();
        burst?.Destroy();
        burst = null;
    }
}
