namespace Felthaven.Game.Slots.Prizes;

/// <summary>
/// Celebrates a big win: its balls roll up, a rack breaks behind them, and the prize counts up. Boxes are opened next; then all shrinks
/// towards the place where the machine counts such wins. A press goes on at once.
/// </summary>
[Menu("GUI/UI_Lobby/PopupMenu/SlotBigWin")]
public sealed class FXSlotBigWin : FSPopupController
{
    const float ShowTime = 3f, WildTime = 2f, CountTime = 1f, FadeTime = 0.3f, LightTime = 0.25f;
    const float PlaneTop = 172f, BoxesApart = 250f, BetweenBoxes = 0.12f;
    const int PlaneWidth = 760, FullHeight = 428, LowHeight = 248, MarkSide = 54;

    /// <summary>Low enough for the machine behind to stay visible.</summary>
    const float Darkness = 0.74f;

    /// <summary>Light as from a lamp over the table. It is tinted in the colour of the win.</summary>
    static readonly PlaneStyle lamp = new()
    {
        Radius = 0,
        Pool = new LightPool(0.5f, 0.22f, 0.6f, Colour.White, Colour.White.WithAlpha(0)),
    };

    readonly PopUpPlane plane = new(PlaneWidth, FullHeight);
    readonly WinBalls balls;
    readonly BreakingRack rack = new() { At = new(0f, PlaneTop) };
    readonly AlphaTween lightUp = new() { From = 0f, To = 0.6f, Duration = LightTime, Enabled = false };
    readonly Slab light = new(lamp, Screen.UnitsWide, Screen.UnitsHigh);
    readonly SceneObject show = new("Show"), words = new("Words");
    readonly ScaleTween shrinking = new() { Enabled = false };
    readonly PositionTween leaving = new() { Enabled = false };
    readonly Label title = new("", TextStyles.Reward.OnChalk()) { At = new(0f, 50f), Sizing = TextSizing.Shrink, Size = (700, 72) };
    readonly Sprite mark = new();
    readonly Label count = new("", new TextStyle(44, Weight.Bold, Palette.Ink0, EvenDigits: true)) { Pivot = Pivot.Left };
    readonly FXSlotRewardItemBox[] boxes = [new(), new(), new()];
    readonly ElapsedTimer timer = new();

    SlotWinEffect win;
    SlotRewardData? counted;
    List<SlotRewardData> boxed = [];
    BigWinState state;
    Action? fadesOut, finished;

    public FXSlotBigWin()
    {
        Veil.Alpha = Darkness;
        Veil.With = [new TouchListener { WhenClicked = GoBack }];
        balls = new WinBalls(plane);
        light.With = [lightUp];
        words.Children = [title, mark, count, .. boxes];
        show.Components = [new Panel { Depth = 1 }, shrinking, leaving];
        show.Children = [plane, words, balls];
        Window = [light, rack, show];
        Effects.Lift(rack, light, above: 1);
    }

    enum BigWinState
    {
        None,

        /// <summary>The balls still roll.</summary>
        Opening,
        ExpValue,
        CueBoxWait,
        FadeOut,
    }

    bool IsAlone => counted == null;

    WinLook Look => IsAlone ? WinLook.Wild : WinLook.Of(win);

    /// <param name="result">The amount of its first reward counts up, the others stand side by side.</param>
    /// <param name="fadesOut">Called when the celebration begins to shrink.</param>
    /// <param name="finished">Called when the celebration has closed.</param>
    public void ProcessFXStart(SlotResultData result, Action? fadesOut = null, Action? finished = null)
    {
        SlotRewardData none = new((int)ServerRewardItemType.Money, (int)ServerMoneyType.Gold, 0, 0);
        Start(result.Win_Effect, result.rewardList.Count > 0 ? result.rewardList[0] : none, result.rewardList.Skip(1), fadesOut, finished);
    }

    /// <summary>Celebrates a single prize that comes without three equal symbols.</summary>
    public void ProcessFXStart(SlotRewardData reward, Action? finished = null) =>
        Start(SlotWinEffect.Empty, null, [reward], null, finished);

    /// <summary>Called by the back key and by a press anywhere. Goes on to the boxes or, if there are none, ends the celebration.</summary>
    public override void GoBack()
    {
        if (!IsActive) return;
        if (state == BigWinState.Opening) ShowPrizes();
        if (state == BigWinState.ExpValue) GoOn();
    }

    protected override void InitData()
    {
        state = BigWinState.Opening;
        shrinking.Enabled = leaving.Enabled = false;
        shrinking.Finished.Clear();
        (show.Position, show.Scale) = (Vector3.Zero, Vector3.One);
        (show.On, light.On, rack.On, words.On) = (true, false, false, false);
        plane.Height = boxed.Count > 0 ? FullHeight : LowHeight;
        plane.At = new(0f, PlaneTop - plane.Height / 2f);
        title.Text = Texts.Get(Look.Name);
        ShowBoxes();
        JukeBox.Instant.Play("POOL_SLOT_BALLS_ROLL", false);
        balls.Roll(Look, IsAlone, ShowPrizes);
    }

    protected override void ResetData()
    {
        state = BigWinState.None;
        rack.On = false;
        (fadesOut, finished) = (null, null);
    }

    protected override void OnFrame()
    {
        if (state != BigWinState.ExpValue) return;
        timer.UpdateFrame(Clock.Delta);
        if (timer.GetCurrentTime() < CountTime + Clock.Delta) ShowCount(timer.GetCurrentTime() / CountTime);
        if (timer.isFinish) GoOn();
    }

    void Start(SlotWinEffect win, SlotRewardData? counted, IEnumerable<SlotRewardData> others, Action? fadesOut, Action? finished)
    {
        HideView();
        (this.win, this.counted, this.fadesOut, this.finished) = (win, counted, fadesOut, finished);
        boxed = [.. others];
        ShowView();
    }

    void ShowBoxes()
    {
        int shown = Math.Min(boxed.Count, boxes.Length);
        for (int i = 0; i < boxes.Length; i++)
        {
            boxes[i].On = i < shown;
            if (i >= shown) continue;
            boxes[i].At = new(BoxesApart * (i - (shown - 1) / 2f), -138f);
            boxes[i].SetAttribute(boxed[i], Look);
        }

        mark.On = count.On = !IsAlone;
        if (counted is not { } reward) return;
        mark.Picture = PrizePicture.Of(reward);
        mark.FitInto(MarkSide);
        ShowCount(0f);
    }

    /// <summary>
    /// Shows the prizes. Money among the side prizes is added to the balance now, the main prize only once it has flown to the place where
    /// it is counted.
    /// </summary>
    void ShowPrizes()
    {
        if (state != BigWinState.Opening) return;
        state = BigWinState.ExpValue;
        timer.StartTimer(IsAlone ? WildTime : ShowTime);
        foreach (SlotRewardData reward in boxed) SlotMachineModel.Land(reward);
        words.On = true;
        for (int i = 0; i < boxes.Length; i++)
            if (boxes[i].On) boxes[i].Pop(BetweenBoxes * i);
        light.Colour = Look.Cloth;
        light.On = true;
        TweenUtils.Set(lightUp, 0f, 0.6f, LightTime, Curve.EaseOut);
        rack.Break(Look.Spark, Look.Racks);
        JukeBox.Instant.Play("POOL_SLOT_RACK_BREAKS", false);
        JukeBox.Instant.Play("POOL_SLOT_BIGWIN", false);
        if (!IsAlone) JukeBox.Instant.Play("POOL_SLOT_BIGWIN_EXP", false);
    }

    void ShowCount(float share)
    {
        const float Gap = 12f, High = -16f;
        if (counted is not { } reward) return;
        count.Text = AmountText.ConvertNumberText((long)(reward.Amount * (double)Math.Min(1f, share)), isConvert: false);
        float width = MarkSide + Gap + count.Writing.Width;
        mark.At = new((MarkSide - width) / 2f, High);
        count.At = new(MarkSide + Gap - width / 2f, High);
    }

    void GoOn()
    {
        ShowCount(1f);
        state = BigWinState.CueBoxWait;
        SlotRewardData[] closed = [.. boxed.Where(static reward => reward.IsInBox)];
        if (closed.Length == 0 || UIControllerManager.Find<FXSlotReward>() is not { } opener)
        {
            ProcessFinish();
            return;
        }

        // Another menu opens the boxes; this one comes back afterwards.
        show.On = false;
        opener.Show(Look.Name, closed, ProcessFinish);
    }

    void ProcessFinish()
    {
        if (!IsActive) return;
        state = BigWinState.FadeOut;
        rack.Stop();
        (show.On, light.On) = (true, false);
        TweenUtils.Set(leaving, Vector3.Zero, new Vector3(SlotRewardItemsVP.PlaceOf(win), 0f), FadeTime, Curve.EaseIn);
        TweenUtils.Set(shrinking, Vector3.One, new Vector3(0.05f), FadeTime, Curve.EaseIn);
        shrinking.Finished.AddOnce(End);
        fadesOut?.Invoke();
    }

    void End()
    {
        Action? then = finished;
        HideView();
        then?.Invoke();
    }
}
