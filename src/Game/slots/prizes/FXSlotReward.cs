/*
 * Plays a queue of rewards as a state machine on one timer: Show fills the queue, ShowNext takes
 * the next reward, and whenever the timer runs out OnFrame lets GoOn choose the following step.
 * Character pieces are played out in this popup, while other rewards hide it and go to
 * RewardSeries. Both ways return to ShowNext, by callback or by a press, until the queue is empty
 * and the caller's action runs. BeginPicture sets the character, the piece counts and the new
 * level, on which all later picture steps rely.
 */
namespace Felthaven.Game.Slots.Prizes;

/// <summary>
/// Opens the boxes of a win one after the other. Pieces of a character fall into its picture here; other prizes are shown as everywhere in
/// the game. A press hurries, the next one goes on.
/// </summary>
[Menu("GUI/UI_Lobby/PopupMenu/SlotReward")]
public sealed class FXSlotReward : FSPopupController
{
    /// <summary>
    /// RestTime and WholeTime count from the start of the last piece's fall. Settle therefore takes
    /// off the PieceTime that has already run: 1.3 - 0.4 leaves 0.9 s, and 1.5 - 0.4 leaves 1.1 s.
    /// </summary>
    const float BoxTime = 2.5f, SwellTime = 1f, PieceTime = 0.4f, RestTime = 1.3f, WholeTime = 1.5f, ShineTime = 0.5f;
    const float ClothHigh = 104f, FallTime = 0.16f, FallsFrom = 2.2f;

    readonly Label win = new("", new TextStyle(18, Weight.SemiBold, Palette.QuietOnChalk)) { At = new(0f, -88f) };
    readonly Label name = new("", TextStyles.Title.OnChalk()) { At = new(0f, -130f), Sizing = TextSizing.Shrink, Size = (500, 42) };
    readonly MenuButton collect = new(Say.Collect, ButtonKind.Primary, ButtonSize.Large) { Width = 240, At = new(0f, -204f) };
    readonly TableBed cloth = new(Palette.EightBall, 520, 304) { At = new(0f, ClothHigh) };
    readonly TremblingBox box = new() { At = new(0f, ClothHigh - 16f) };
    readonly PiecePicture picture = new(272) { At = new(0f, ClothHigh) };
    /// <summary>
    /// Takes 0.25 s up to 1.06 and 0.25 s back, so one whole beat fits into the Shining state.
    /// </summary>
    readonly ScaleTween beat = new()
    {
        To = new(1.06f),
        Duration = ShineTime / 2f,
        Curve = Curve.EaseInOut,
        Style = TweenStyle.PingPong,
        Enabled = false,
    };
    readonly Emitter dust = new("sight")
    {
        Speed = new(60f, 420f),
        Size = new(6f, 16f),
        EndSize = 0.3f,
        Life = new(0.4f, 0.9f),
        Drag = 2.4f,
        Colour = Palette.One,
        On = false,
    };
    readonly Queue<SlotRewardData> bonusReward = [];
    readonly ElapsedTimer timer = new();

    string title = "";
    SlotRewardData reward;
    BS_CHAR_GLOBAL? character;
    /// <summary>
    /// The picture shows pieces, and stops gaining them at goal. A newLevel above 0 means that the
    /// character still has to be presented; with 0 the picture only gains pieces.
    /// </summary>
    int pieces, goal, newLevel;
    RewardItemState state;
    Action? finished;

    public FXSlotReward()
    {
        Veil.With = [new TouchListener { WhenClicked = GoBack }];
        MainButton = collect;
        collect.Clicked = GoBack;
        picture.With = [beat];
        Window = [new PopUpPlane(560, 552), cloth, box, picture, dust, win, name, collect];
        Effects.Lift(dust, picture);
    }

    enum RewardItemState
    {
        None,
        ItemBox,
        ItemBoxOut,
        ItemGetChar,

        /// <summary>The last piece has fallen into its place.</summary>
        Settled,

        /// <summary>The picture is complete, and the character is about to appear.</summary>
        CharUnlock,
        Shining,
        /// <summary>
        /// GoOn has no case for this state, so the timer changes nothing here and only a press goes
        /// on.
        /// </summary>
        Finish,
    }

    /// <param name="titleKey">Text key of the title, which says what has brought the rewards.</param>
    /// <param name="then">Called when the player has seen all rewards.</param>
    public void Show(string titleKey, IEnumerable<SlotRewardData> rewards, Action then)
    {
        title = Texts.Get(titleKey);
        // Rewards left from an earlier call are dropped. If the new list is empty, ShowNext calls
        // the action at once.
        bonusReward.Clear();
        foreach (SlotRewardData one in rewards) bonusReward.Enqueue(one);
        finished = then;
        ShowNext();
    }

    /// <summary>Called by the back key and by a press anywhere.</summary>
    public override void GoBack()
    {
        if (!IsActive) return;
        if (state == RewardItemState.Finish) ShowNext();
        else Hurry();
    }

    protected override void InitData()
    {
        picture.On = dust.On = collect.On = false;
        cloth.Cloth = Palette.EightBall;
        // BeginPicture writes the character's name into this label, so the title has to come back
        // for each box.
        name.Text = title;
        win.Text = "";
        // ShowNext must set the state before the view is shown, because the box and its timer
        // start here only in ItemBox.
        box.On = state == RewardItemState.ItemBox;
        if (!box.On) return;
        box.Close();
        timer.StartTimer(BoxTime);
        JukeBox.Instant.Play("POOL_SLOT_GIFTBOX_OMEN", false);
    }

    protected override void ResetData() => state = RewardItemState.None;

    protected override void OnFrame()
    {
        timer.UpdateFrame(Clock.Delta);
        // The fall is read from the same timer as the states: 0.08 s after DropPiece it is half
        // done and Falling is 1.6, and from 0.16 s on it is 1. DropPiece must therefore restart
        // the timer whenever it sets FallsFrom.
        if (picture.Falling > 1f) picture.Falling = float.Lerp(FallsFrom, 1f, Math.Min(1f, timer.GetCurrentTime() / FallTime));
        if (timer.isFinish) GoOn();
    }

    void ShowNext()
    {
        if (!bonusReward.TryDequeue(out reward))
        {
            // Cleared before the call, so that an action which calls Show again does not lose the
            // new action stored there.
            Action? then = finished;
            finished = null;
            HideView();
            then?.Invoke();
            return;
        }

        state = RewardItemState.ItemBox;
        if (IsActive) InitData();
        else ShowView();
    }

    void GoOn()
    {
        switch (state)
        {
            case RewardItemState.ItemBox: Enter(RewardItemState.ItemBoxOut, SwellTime); box.Swell(SwellTime); break;
            case RewardItemState.ItemBoxOut: Open(); break;
            // With 7 pieces and a goal of 10 this case runs three times, 0.4 s apart. At the
            // fourth end of the timer the condition fails, and the case below settles the picture.
            case RewardItemState.ItemGetChar when pieces < goal: DropPiece(); break;
            case RewardItemState.ItemGetChar: Settle(); break;
            case RewardItemState.Settled: Finish(); break;
            case RewardItemState.CharUnlock: Shine(); break;
            case RewardItemState.Shining: ShowCharacter(); break;
        }
    }

    void Hurry()
    {
        if (state is RewardItemState.ItemBox or RewardItemState.ItemBoxOut)
        {
            Open();
            return;
        }

        // Pieces that have yet to fall are skipped, since the finished character takes the place
        // of the picture.
        if (newLevel > 0)
        {
            ShowCharacter();
            return;
        }

        // If nothing is left to fall, ShowPieces must not run: it would overwrite the line about
        // gold that BeginPicture wrote for a fully grown character.
        if (pieces < goal)
        {
            pieces = goal;
            ShowPieces();
        }

        picture.Falling = 1f;
        Finish();
    }

    void Enter(RewardItemState next, float seconds)
    {
        state = next;
        timer.StartTimer(seconds);
    }

    void Open()
    {
        JukeBox.Instant.Play("POOL_SLOT_GIFTBOX_OPEN", false);
        // A character without a row in the table has no picture to build, and takes the general
        // way below.
        if (reward.Kind == ServerRewardItemType.Character && TableUtil.Find<BS_CHAR_GLOBAL>(reward.itemIndex) is { } who)
        {
            box.Burst();
            BeginPicture(who);
            return;
        }

        SlotMachineModel.Land(reward);
        HideView();
        // If Of gives null the list is empty, but RewardSeries still receives ShowNext, on which
        // the rest of the queue depends.
        ObtainedItem[] shown = ObtainedItem.Of(reward.itemType, reward.itemIndex, reward.itemParam1, reward.itemParam2) is { } item
            ? [item]
            : [];
        RewardSeries.Show(title, shown, ShowNext);
    }

    /// <summary>Shows the character's picture with the pieces that the player had before this reward.</summary>
    void BeginPicture(BS_CHAR_GLOBAL who)
    {
        character = who;
        FXCharacterData_Global before = SlotMachineModel.Instant.LandPieces(reward);
        bool isGrown = before.charLevel >= CharacterData_Global.MAX_CHAR_LEVEL;
        // Of 10 pieces, with 7 before and 5 won, pieces is 7 and goal is 10: three fall, and the
        // other two are not drawn. A grown character starts at the full count, so goal equals
        // pieces and none fall.
        pieces = isGrown ? who.Peice_Count : Math.Min(before.pieceCount, who.Peice_Count);
        goal = Math.Min(who.Peice_Count, pieces + reward.Amount);
        // A full picture is not enough: the level held now must also be above the one in the data
        // that LandPieces returned.
        bool isWhole = goal == who.Peice_Count && CharacterModel_Global.Instant.myCharacterData[who.index].charLevel > before.charLevel;
        newLevel = isWhole ? before.charLevel + 1 : 0;
        name.Text = Texts.Get(who.Char_Name);
        cloth.Cloth = ((CharacterType_Global)who.TypeIndex).Cloth;
        picture.On = true;
        picture.Falling = 1f;
        // The beat of an earlier character can have stopped at any scale, so the picture is put
        // back to its own size.
        picture.Object.Scale = Vector3.One;
        beat.Enabled = false;
        ShowPieces();
        // Has to follow ShowPieces, which writes the count into the same label.
        if (isGrown) win.Text = Say.EachFurtherPieceIsWorthGold(AmountText.ConvertNumberText(who.Reward_Value));
        Enter(RewardItemState.ItemGetChar, PieceTime);
    }

    void DropPiece()
    {
        pieces++;
        ShowPieces();
        picture.Falling = FallsFrom;
        JukeBox.Instant.Play("POOL_SLOT_REEL_STOP", false);
        Scatter(picture.At + picture.Newest, 12);
        timer.StartTimer(PieceTime);
    }

    void ShowPieces()
    {
        picture.Set(character!, pieces);
        win.Text = Say.Pieces(pieces, character!.Peice_Count);
    }

    void Settle()
    {
        // Enter restarts the timer that the fall is read from, so a value still above 1 would make
        // the piece fall again.
        picture.Falling = 1f;
        if (newLevel > 0) Enter(RewardItemState.CharUnlock, WholeTime - PieceTime);
        else Enter(RewardItemState.Settled, RestTime - PieceTime);
    }

    void Shine()
    {
        Enter(RewardItemState.Shining, ShineTime);
        beat.Reset();
        beat.PlayForward();
        Scatter(picture.At, 40);
        JukeBox.Instant.Play("POOL_SLOT_WILD", false);
    }

    /// <summary>Presents the character whose picture is complete.</summary>
    void ShowCharacter()
    {
        CharacterData whole = new(character!, reward.Amount, newLevel);
        newLevel = 0;
        HideView();
        ReferenceManager.ReceivedGachaCharacter(whole, ShowNext);
    }

    void Finish()
    {
        state = RewardItemState.Finish;
        collect.On = true;
    }

    void Scatter(Vector2 place, int count)
    {
        // One emitter serves both the pieces and the shine. Its dust can live 0.9 s while pieces
        // fall 0.4 s apart, so it is switched off before it gets a new place and count.
        dust.On = false;
        dust.At = place;
        dust.Burst = count;
        dust.On = true;
    }
}
