/*
 * Draws a daily mission in one of three looks: under way, waiting for its reward to be collected,
 * or collected. Set copies the mission into the widgets and then calls ShowLook, which picks
 * styles and colours from the stored mission. A click on the button hands that same mission to
 * Collected.
 */
namespace Felthaven.Game.Missions;

/// <summary>One mission of the day: what to do, how far the player is, and the reward. If it can be collected, the row is blue.</summary>
sealed class DailyMissionRow : Slab
{
    public const int RowWidth = 976, RowHeight = 80;

    /// <summary>Distance from the row's top to the middle of its face, which doesn't include the edge below.</summary>
    const int Middle = 38;

    const int RailWidth = 150, IconSide = 52;

    static readonly Sheet sheet = new(RowWidth, RowHeight);
    static readonly PlaneStyle open = Planes.RowOnChalk with
    {
        Face = Palette.Chalk.MixedWith(Palette.ChalkControl, 0.6f),
        Side = Palette.ChalkSide,
        Depth = 4f,
    };
    static readonly PlaneStyle waiting = Planes.Cloth(Palette.Rare, Corner.Large) with
    {
        Side = Palette.Rare.MixedWith(Palette.Ink0, 0.5f),
        Depth = 4f,
    };

    readonly Sprite icon = new() { At = sheet.Place(46, Middle) };
    readonly Label title = new("", TextStyles.Item)
    {
        Pivot = Pivot.Left,
        At = sheet.Place(90, 24),
        Sizing = TextSizing.Shrink,
        Size = (350, 28),
    };
    readonly Label task = new("", TextStyles.Detail)
    {
        Pivot = Pivot.Left,
        At = sheet.Place(90, 52),
        Sizing = TextSizing.Shrink,
        Size = (350, 22),
    };
    /// <summary>
    /// Placed by its middle: 460 + 150 / 2 = 535, so the rail runs from 460 to 610 and ends 12
    /// before the ratio.
    /// </summary>
    readonly ThinRail rail = new(RailWidth) { At = sheet.Place(460 + RailWidth / 2f, Middle) };
    readonly Label ratio = new("", TextStyles.Value) { Pivot = Pivot.Left, At = sheet.Place(622, Middle) };
    readonly Sprite prize = new("", 38, 38) { At = sheet.Place(702, Middle) };
    readonly Label amount = new("", TextStyles.Money) { Pivot = Pivot.Left, At = sheet.Place(728, Middle) };
    readonly MenuButton collect = new("", ButtonKind.Primary) { Width = 156, At = sheet.Place(882, 36) };
    readonly Label state = new("", TextStyles.Label) { At = sheet.Place(882, Middle) };
    readonly Sprite tick = new("check", 26, 26);

    DailyMission mission;

    public DailyMissionRow() : base(open, RowWidth, RowHeight)
    {
        // Both Collected and the mission are read at the click, not here: an object initializer
        // sets Collected only after this constructor has run, and Set fills in the mission later
        // still.
        collect.Clicked = () => Collected?.Invoke(mission);
        Children = [icon, title, task, rail, ratio, prize, amount, collect, state, tick];
    }

    /// <summary>Called when the player wants the reward; a video doubles it.</summary>
    public Action<DailyMission>? Collected { get; init; }

    public void Set(DailyMission shown)
    {
        mission = shown;
        icon.Picture = shown.Table.mission_IconName;
        icon.FitInto(IconSide);
        title.Text = Texts.Get($"{shown.Table.mission_Name[0]}");
        task.Text = Texts.Format($"{shown.Table.mission_Sub_Name[0]}", shown.Goal);
        // A goal of 0 would divide 0 by 0 and give NaN, so the rail stays empty then. Amount is
        // capped at the goal, so 3 of 4 gives 0.75 and 6 of 4 gives 1.
        rail.Value = shown.Goal > 0 ? shown.Amount / (float)shown.Goal : 0f;
        ratio.Text = $"{shown.Amount}/{shown.Goal}";
        prize.Picture = UIDefine.ServerMoneyTypeToMaterialName(shown.RewardKind);
        amount.Text = AmountText.Times(shown.Reward);
        collect.Name = $"Collect {shown.Table.index}";
        collect.On = shown.IsWaiting;
        collect.Icon = ViewAdsManager.Sign;
        collect.Text = ViewAdsManager.ShowsVideos ? $"{Texts.Get(Say.CollectTwice)} x2" : Texts.Get(Say.CollectTwice);
        // The button and this text share the same place in the row, so exactly one of them is on.
        state.On = !shown.IsWaiting;
        state.Text = Texts.Get(shown.IsTaken ? Say.Done : Say.UnderWay);
        tick.On = shown.IsTaken;
        // Needs the new text first, as its width decides the place: with a text 60 wide the tick's
        // middle is 60 / 2 + 22 = 52 left of the text's.
        tick.At = state.At - new Vector2(state.Writing.Width / 2f + 22f, 0f);
        ShowLook();
    }

    void ShowLook()
    {
        // A waiting mission is never a collected one, so these cases don't overlap; what remains
        // is a mission whose goal isn't reached.
        Style = mission.IsWaiting ? waiting : mission.IsTaken ? Planes.RowOnChalk : open;
        Colour ink = mission.IsWaiting ? Palette.Chalk : Palette.Ink0,
            quiet = mission.IsWaiting ? Palette.Chalk.WithAlpha(0.85f) : Palette.QuietOnChalk;
        (title.Colour, amount.Colour, ratio.Colour, task.Colour, state.Colour) = (ink, ink, ink, quiet, quiet);
        rail.Style = mission.IsWaiting ? Planes.Rail : Planes.RailOnChalk;
        ((Slab)rail.Bar.Fill!).Style = mission.IsWaiting ? Planes.RailFill : Planes.RailFillOnChalk;
        // A collected mission fades to half, but its task, state text and tick keep their full
        // strength. The 1 is needed as well, to undo the fading if the row is set again.
        float strength = mission.IsTaken ? 0.5f : 1f;
        foreach (Widget part in new Widget[] { icon, title, prize, amount, rail, ratio }) part.Alpha = strength;
    }
}
