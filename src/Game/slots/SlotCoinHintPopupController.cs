/*
 * Tells the player where to win the coin of the current slot machine. Each opening reads that coin
 * from SlotMachineModel, writes the title and hands one room list per game to its RoomRow. A row
 * builds its cells once and refills them on each opening, working out the amounts from the drop
 * tables.
 */
using Felthaven.Core.Data.Views;

namespace Felthaven.Game.Slots;

/// <summary>Names the slot coins that the player lacks, the rooms where they can be won, and how many a win brings.</summary>
[Menu("GUI/UI_Lobby/PopupMenu/SlotCoinHint")]
sealed partial class SlotCoinHintPopupController : PopupController
{
    const int Wide = 1120, High = 568;

    readonly Label title = new("", TextStyles.Question.OnChalk()) { Sizing = TextSizing.Shrink, Size = (800, 44), At = new(0f, 238f) };
    readonly Label way = new("", TextStyles.Body.OnChalk()) { At = new(0f, 202f) };
    readonly Sprite coin = new("", 44, 44);
    readonly RoomRow[] rows;

    public SlotCoinHintPopupController()
    {
        rows =
        [
            new(Say.EightBall, Palette.EightBall) { At = new(0f, 112f) },
            new(Say.NineBall, Palette.NineBall) { At = new(0f, -24f) },
            new(Say.Carom, Palette.ThreeCushion) { At = new(0f, -160f) },
        ];
        Window =
        [
            new PopUpPlane(Wide, High), title, way, coin,
            new IconButton("icon_close") { Name = "Close", At = new(Wide / 2f - 4f, High / 2f - 4f), Clicked = HideView },
            .. rows,
        ];
    }

    protected override void InitData()
    {
        // Before a machine has been chosen slotinfo is null, and the hint is about rose gold.
        ServerMoneyType wanted = SlotMachineModel.Instant.slotinfo?.Currency ?? ServerMoneyType.RoseGold;
        string called = UIDefine.ServerMoneyTypeToLocalizeName(wanted);
        title.Text = Say.YouNeedMore(called);
        way.Text = Say.YouWinInMatches(called);
        coin.Picture = UIDefine.ServerMoneyTypeToMaterialName(wanted);
        // Needs the new title text, since the place depends on its written width: at a width of
        // 400 the coin sits 236 left of the title's position.
        coin.At = title.At - new Vector2(title.Writing.Width / 2f + 36f, 0f);
        RoomLists rooms = TableUtil.Rooms;
        // The indices follow the order in the constructor, so that each list lands beside its own
        // game's name and colour.
        rows[0].FillData(rooms.GameTable8Ball, wanted);
        rows[1].FillData(rooms.GameTable9Ball, wanted);
        rows[2].FillData(rooms.GameTable3Cushions, wanted);
    }

    [Hears(nameof(ReferenceManager.OpenSlotCoinHintPopup))] void Open() => ShowView();

    /// <summary>The rooms of one game, on cloth in the game's colour.</summary>
    sealed class RoomRow : Component
    {
        const int Cells = 12, RowWide = 1056, RowHigh = 124;
        /// <summary>
        /// Twelve cells reach from -346 to 490, which keeps the 60 wide pictures inside the cloth's
        /// half width of 528.
        /// </summary>
        const float FirstCell = -346f, Step = 76f;

        readonly (Sprite Room, Label Coins)[] cells;

        public RoomRow(string game, Colour cloth)
        {
            cells = [.. Enumerable.Range(0, Cells).Select(static place => (
                new Sprite("", 60, 60) { At = new(FirstCell + Step * place, 14f) },
                new Label("", TextStyles.Value) { At = new(FirstCell + Step * place, -38f) }))];
            Children =
            [
                new ClothPlane(cloth, RowWide, RowHigh),
                new Label("", TextStyles.Item)
                {
                    Key = game,
                    Pivot = Pivot.Left,
                    At = new(-504f, 0f),
                    Sizing = TextSizing.Shrink,
                    Size = (110, 40),
                },
                .. cells.SelectMany(static cell => new SceneObject[] { cell.Room, cell.Coins }),
            ];
        }

        public void FillData(IEnumerable<BS_GAMETABLE> rooms, ServerMoneyType coin)
        {
            // Counts filled cells, not rooms, so a skipped room leaves no gap.
            int place = 0;
            foreach (BS_GAMETABLE room in rooms)
            {
                if (place == Cells) break;
                if (RoomUtils.IsAllIn(room)
                    || !TableUtil.Slots.dropMaterialsByDropIndex.TryGetValue(room.game_WinDropIndex, out List<BS_DROPTABLE>? drops))
                    continue;
                // DefaultIfEmpty supplies a single 0 if no drop is of this coin, because Min and
                // Max throw on an empty array. Drops of 1 and 3 with Times at 2 give "2–6".
                int[] amounts =
                [
                    .. drops.Where(drop => drop.DropType == (int)coin)
                        .Select(static drop => drop.Param1 * ViewAdsManager.Times).DefaultIfEmpty(),
                ];
                (int least, int most) = (amounts.Min(), amounts.Max());
                cells[place].Room.Picture = room.game_RoomIcon;
                // The increment comes last, so picture and text go to the same cell.
                cells[place++].Coins.Text = least == most ? AmountText.Times(most) : $"{least}–{most}";
            }

            // Hides what an earlier, longer list left behind: with 5 rooms, cells 0 to 4 are on
            // and 5 to 11 off.
            for (int i = 0; i < Cells; i++) cells[i].Room.On = cells[i].Coins.On = i < place;
        }
    }
}
