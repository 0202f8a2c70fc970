/*
 * Fills a page of stage cards and a detail panel from CushionStageMenuModel, which holds the
 * chosen page and stage. Pressing a card runs SelectStage, which checks the lock, loads the stage
 * through SelectMissionStage, turns to its page and redraws with ShowCards. The arrows change only
 * the page, so the chosen stage and its details stay. The start button plays the stage that was
 * loaded last, while the practice buttons go straight to the game scene with a room number.
 */
using static Felthaven.Core.Data.Records.BS_DATA;

namespace Felthaven.Game.Missions.Stages;

/// <summary>Shows the mission stages, eight at a time, with the chosen one's task and prizes. Below are buttons for practice.</summary>
[Menu("GUI/UI_Lobby/ComponentMenu/SingleMission")]
sealed partial class SingleMissionMenuController : ComponentMenuController
{
    const int Columns = 4, MostPrizes = 4, FrameWide = 5;
    const int DetailLeft = 664, Inside = 20, Wide = 584;

    static readonly PlaneStyle frame = new()
    {
        Radius = Corner.Card + 4f,
        Edge = new EdgeLine(FrameWide, new GradientStop(0f, Palette.Chalk)),
    };

    readonly Label done = new("", TextStyles.Money)
    {
        Name = "Stages done",
        Pivot = Pivot.Left,
        At = new(36, -120),
        Colour = Palette.QuietOnInk,
    };
    readonly StageCard[] cards = new StageCard[CushionStageMenuModel.StagesOnPage];
    /// <summary>
    /// Larger than a card by the frame's width on each side; ShowCards moves it around the chosen
    /// card.
    /// </summary>
    readonly Slab selected = new(frame, StageCard.CardWidth + 2 * FrameWide, StageCard.CardHeight + 2 * FrameWide)
    {
        Name = "SelectedBG",
        Pivot = Pivot.TopLeft,
    };
    readonly IconButton back = new("icon_back") { Name = "LeftPageButton", TopLeft = (528, 96) };
    readonly IconButton next = new("icon_forward") { Name = "RightPageButton", TopLeft = (588, 96) };
    readonly Label title = new("", TextStyles.Title.OnChalk())
    {
        Name = "MissionTitleLabel",
        Pivot = Pivot.Left,
        At = new(DetailLeft + 32, -138),
        Sizing = TextSizing.Shrink,
        Size = (Wide - 64, 44),
    };
    readonly Label description = new("", TextStyles.Body.OnChalk())
    {
        Name = "MissionDescLabel",
        Pivot = Pivot.Left,
        At = new(DetailLeft + 32, -172),
        Sizing = TextSizing.Shrink,
        Size = (Wide - 64, 28),
    };
    readonly StagePicture picture = new(Wide - 2 * Inside - 16, 204) { At = new(DetailLeft + Wide / 2, -312) };
    readonly StagePrize[] prizes = new StagePrize[MostPrizes];
    readonly MenuButton start = new("", ButtonKind.Primary, ButtonSize.Large)
    {
        Name = "StartMissionButton",
        Width = Wide - 2 * Inside,
        At = new(DetailLeft + Wide / 2, -557),
    };
    /// <summary>
    /// Set together with stageData, and only once both the row and its file are found, so the two
    /// describe the same stage. Both are null until a first stage has loaded.
    /// </summary>
    BS_MISSIONSTAGE? stage;
    MissionStageData? stageData;

    /// <summary>
    /// Whether the player has pressed a stage or turned the page. Until then the next stage to pass is chosen, even if the list of passed
    /// stages comes late.
    /// </summary>
    bool isOwnChoice;

    public SingleMissionMenuController()
    {
        Title = Say.Missions;
        back.Clicked = () => Turn(-1);
        next.Clicked = () => Turn(1);
        start.Label.Key = Say.Start;
        start.Clicked = StartSelectedGame;
        for (int i = 0; i < cards.Length; i++)
        {
            // Two rows of four. Card 5, for example, is in column 1 of row 1: left 32 + 156 = 188,
            // top 168 + 268 = 436. The local variable gives each click handler its own card.
            StageCard card = cards[i] = new StageCard { TopLeft = (32 + i % Columns * 156, 168 + i / Columns * 268) };
            card.Clicked = () =>
            {
                // Set before the selection, so that a list of passed stages arriving later redraws
                // the cards but keeps this choice.
                isOwnChoice = true;
                SelectStage(card.StageId);
            };
        }

        for (int i = 0; i < prizes.Length; i++)
            prizes[i] = new StagePrize { At = new(DetailLeft + Inside + StagePrize.CardWidth / 2 + i * (StagePrize.CardWidth + 8), -468) };
        Row = [new Anchor(Pivot.TopLeft) { Children = [done, back, next] }];
        Window =
        [
            new Anchor(Pivot.TopLeft)
            {
                Children =
                [
                    .. cards, selected,
                    new Slab(Planes.PopUp, Wide, 520) { TopLeft = (DetailLeft, 96) },
                    title, description, new TableBed(Palette.Missions, picture.Width, picture.Height) { At = picture.At },
                    picture, .. prizes, start,
                    new Label("", TextStyles.Label)
                    {
                        Key = Say.Practice,
                        Pivot = Pivot.Left,
                        At = new(DetailLeft, -660),
                        Colour = Palette.QuietOnInk,
                        Sizing = TextSizing.Shrink,
                        Size = (66, 24),
                    },
                    Practice(Say.ThreeCushion, "ball_red", 737, 147, 2301), Practice(Say.FourBall, "ball_yellow", 890, 124, 2302),
                    Practice(Say.EightBall, "UI_BALL_08", 1020, 111, 1301), Practice(Say.NineBall, "UI_BALL_09", 1137, 111, 4301),
                ],
            },
        ];
    }

    static CushionStageMenuModel Data => CushionStageMenuModel.Instant;

    /// <summary>
    /// Forgets the player's earlier choice, so the menu starts again at the next stage to pass.
    /// </summary>
    protected override void InitData()
    {
        isOwnChoice = false;
        SelectStage(Data.NextStage);
    }

    [Hears(nameof(ReferenceManager.OpenSingleMissionMenu))] void Open() => ShowView();

    [Hears(nameof(ReferenceManager.MissionStageData))]
    void OnRefreshStageList(rs_load_mission_stages _)
    {
        if (!IsActive) return;
        // Stars and locks may have changed in either case. SelectStage redraws too, but also moves
        // the choice to the next stage, which must not happen once the player has chosen.
        if (isOwnChoice) ShowCards();
        else SelectStage(Data.NextStage);
    }

    [Hears(nameof(ReferenceManager.TutorialEnterSingleMission))]
    void ForceEnterSingleMission(int number)
    {
        // Loads the stage directly, without the lock check of SelectStage and without turning the
        // page or redrawing the cards.
        SelectMissionStage(number);
        StartSelectedGame();
    }

    static MenuButton Practice(string name, string ball, int left, int width, int room) =>
        new(name, ButtonKind.Secondary, ButtonSize.Medium)
        {
            Icon = ball,
            Width = width,
            TopLeft = (left, 634),
            Clicked = () => PlayAlone(room),
        };

    static void PlayAlone(int room)
    {
        // The game scene is entered last, after the room and the replay flag have been stored
        // globally.
        RoomUtils.SetGameInfo(room);
        GlobalGameData.Instant.videoReplay = false;
        KWSceneManager.Instant.ChangeScene(KWSceneManager.SceneType.GameScene);
    }

    /// <summary>
    /// The page isn't limited here. ShowCards keeps it in range by making the back button unusable
    /// on page 0 and the next button unusable on the last page.
    /// </summary>
    void Turn(int pages)
    {
        isOwnChoice = true;
        Data.SelectedPage += pages;
        ShowCards();
    }

    void ShowCards()
    {
        CushionStageMenuModel data = Data;
        back.Usable = data.SelectedPage > 0;
        next.Usable = data.SelectedPage < data.LastPage;
        // A stage counts as done once it has at least one star.
        done.Text = Say.OfDone(
            Enumerable.Range(1, data.TotalMissionCount).Count(static stage => CushionStageMenuModel.StarsOf(stage) > 0),
            data.TotalMissionCount);
        // The prizes belong to the chosen stage, not to the page on view, and count as taken once
        // that stage has a star.
        foreach (StagePrize prize in prizes) prize.IsTaken = CushionStageMenuModel.StarsOf(data.SelectedStage) > 0;
        // Stays hidden unless the loop finds the chosen stage on this page.
        selected.On = false;
        for (int i = 0; i < cards.Length; i++)
        {
            // Pages and cards count from 0, stages from 1: the third card of page 1 is 1 * 8 + 2 +
            // 1 = 11.
            int number = data.SelectedPage * cards.Length + i + 1;
            // The last page may be partly filled. With 19 stages, page 2 shows 17 to 19 and hides
            // the other five cards.
            cards[i].On = number <= data.TotalMissionCount;
            if (!cards[i].On) continue;
            cards[i].Show(number, CushionStageMenuModel.IsLocked(number), CushionStageMenuModel.StarsOf(number), CueOf(number));
            if (number != data.SelectedStage) continue;
            selected.On = true;
            // Moved left and up by the frame's width; being twice that width larger, it then
            // overlaps the card evenly on all sides.
            selected.At = cards[i].At + new Vector2(-FrameWide, FrameWide);
        }
    }

    void SelectStage(int number)
    {
        // Cards of locked stages can be pressed as well; the press ends here. Open are the stages
        // up to one past the last the model reports.
        if (CushionStageMenuModel.IsLocked(number)) return;
        SelectMissionStage(number);
        // Needed when the stage wasn't picked from the page on view, as with the next stage to
        // pass: stage 9 gives (9 - 1) / 8 = page 1.
        Data.SelectedPage = CushionStageMenuModel.PageOf(number);
        ShowCards();
    }

    /// <summary>Does nothing if the stage has no row in the table, or no file.</summary>
    void SelectMissionStage(int number)
    {
        // Both checks come before the first assignment, so a failure leaves the previous stage,
        // its texts and its prizes in place.
        if (TableUtil.missionStageTable(CushionStageMenuModel.CAROM, number) is not { } row)
        {
            LogFile.Write($"UpdateMissionStageInfo: stage {CushionStageMenuModel.CAROM}:{number} not found");
            return;
        }

        if (MissionStageData.Create(row) is not { } found)
        {
            LogFile.Write($"UpdateMissionStageInfo: stage file {row.missionPath} not found");
            return;
        }

        (stage, stageData, Data.SelectedStage) = (row, found, number);
        // The row's note stands in, untranslated, when there is no title key.
        title.Text = row.stageTitle_Loc == "" ? row.stageNote : Texts.Get(row.stageTitle_Loc);
        description.Text = Texts.Get(found.File.desc);
        picture.Show(found.File);
        // Show is called only for places below the reward count, and its result then decides
        // whether the prize is visible.
        for (int i = 0; i < prizes.Length; i++) prizes[i].On = i < row.rewardCount && prizes[i].Show(row, i);
    }

    void StartSelectedGame()
    {
        // Nothing has been loaded yet, so there is nothing to start.
        if (stage == null || stageData == null) return;
        PopupManager.Instant.AddLoadingScreen(blockInput: true);
        StageEntry.Play(stage, stageData.GameMode);
    }

    static ICueDataType? CueOf(int number)
    {
        if (TableUtil.missionStageTable(CushionStageMenuModel.CAROM, number) is not { } row) return null;
        // The reward arrays run in parallel: a cue at place 2 has its index and parameter at place
        // 2 as well. Only the first cue is shown, and without one the card gets null.
        int place = Array.IndexOf(row.rewardType, SINGLE_MISSION_REWARD_TYPE.Cue);
        return place < 0 ? null : CueModel.CreateShopCueData(row.rewardIndex[place], row.rewardParam1[place]);
    }
}
