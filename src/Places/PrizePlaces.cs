/*
 * Shows what a slot machine can pay out, using rows of the game's own tables in place of real
 * spins. Most places hand LobbyPlaces.Open an action that shows one effect or pop-up, while Prizes
 * builds a bare interface scene and has to load the tables itself. Outcome turns a table row into
 * a spin result, both for the celebrations and for Visit, which keeps sending prizes to their
 * wells.
 */
using Felthaven.Engine.Services.Storage;
using Felthaven.Game.Slots.Prizes;
using static Felthaven.Core.Data.Records.BS_DATA;

namespace Felthaven.Game.Places;

/// <summary>The prizes of slot machines, each shown by itself.</summary>
public static class PrizePlaces
{
    /// <summary>
    /// Compared with Result_Group when a row is picked. The machine itself is found through
    /// SLOT_TYPE.ROSEGOLD, so showing another machine means changing both.
    /// </summary>
    const int RoseGold = 31;

    [Place("slot-win-big", "the celebration of a big win at a slot machine")]
    public static SceneObject Big() => Win(SLOT_TREE_TYPE.BIGWIN);

    [Place("slot-win-mega", "the celebration of a mega win")]
    public static SceneObject Mega() => Win(SLOT_TREE_TYPE.MEGAWIN);

    [Place("slot-win-ultra", "the celebration of an ultra win")]
    public static SceneObject Ultra() => Win(SLOT_TREE_TYPE.ULTRAWIN);

    [Place("slot-win-jackpot", "the celebration of a jackpot")]
    public static SceneObject Jackpot() => Win(SLOT_TREE_TYPE.JACKPOT);

    [Place("slot-boxes", "the bonus after ten spins of a slot machine: pieces that complete a character, a cue and gold")]
    public static SceneObject Boxes() => LobbyPlaces.Open(static () =>
    {
        CharacterModel_Global.Instant.UpdateCharacterData(
            new rs_char_load { charSerial = [3300, 3203], charIndex = [3300, 3203], charLevel = [0, 1], pieceCount = [3, 0] });
        // Runs between the two updates, so it meets the figures from before the spin. Character
        // 3300 then goes from 3 to 5 pieces, which matches the 2 in its reward below, and 3203
        // goes from level 1 to 2.
        SlotMachineModel.Instant.ProcBeforeSlotStart(0, 0);
        // After the spin the server would have counted the pieces from the boxes.
        CharacterModel_Global.Instant.UpdateCharacterData(
            new rs_char_load { charSerial = [3300, 3203], charIndex = [3300, 3203], charLevel = [0, 2], pieceCount = [5, 0] });
        UIControllerManager.Find<FXSlotReward>()!.Show(
            Say.TenSpinsOneBonus,
            [
                new(4, 3300, 0, 2),
                new(4, 3203, 0, TableUtil.Find<BS_CHAR_GLOBAL>(3203)!.Peice_Count),
                new(1, 1302, 3, 30), new(0, 1, 1000, 0),
            ],
            static () => { });
    });

    [Place("slot-info", "all prizes of a slot machine")]
    public static SceneObject Info() =>
        LobbyPlaces.Open(static () => ReferenceManager.ShowSlotInfoPopup(new(SlotUtils.FindSlotTable(SLOT_TYPE.ROSEGOLD)!)));

    [Place("slot-prizes", "a slot machine's prizes, and those won so far")]
    public static SceneObject Prizes()
    {
        // Visit looks up the machine and its results as soon as it starts, so the tables must be
        // loaded and sorted by then.
        Document.Instant.Table.LoadBuiltIn(UserFolders.Shipped);
        TableUtil.SortData();
        InterfaceRoot root = InterfaceRoot.WithCamera("Prizes");
        root.Children = [new Panel { Children = [new Slab(Planes.Ground, Screen.UnitsWide, Screen.UnitsHigh), new Visit()] }];
        return new SceneObject { Children = [root] };
    }

    /// <summary>The first result of this kind in the table of the rose gold machine.</summary>
    public static SlotResultData Outcome(SLOT_TREE_TYPE tree)
    {
        // Takes the first match in table order and throws if the machine has no row of this kind.
        BS_SLOTGATCHA_TABLE row = TableUtil.All<BS_SLOTGATCHA_TABLE>().First(row => row.Result_Group == RoseGold && row.Tree_Id == tree);
        SlotResultData result = new() { table = row, reelOrder = 1 };
        // The first reward always goes in. The second is added only if it is money and the third
        // only if it is a character, so the list holds one to three entries.
        result.rewardList.Add(new(0, row.Reward_Index1, row.Reward_Value1_1, 0));
        if (row.Reward_Type2 == (int)SLOT_REWARD_TYPE.MONEY) result.rewardList.Add(new(0, row.Reward_Index2, row.Reward_Value2_1, 0));
        if (row.Reward_Type3 == (int)SLOT_REWARD_TYPE.CHARACTER) result.rewardList.Add(new(4, row.Reward_Index3, 1, row.Reward_Value3_2));
        return result;
    }

    /// <summary>
    /// Outcome is called inside the action, so the table is read when the lobby runs it and not
    /// while the scene is being built.
    /// </summary>
    static SceneObject Win(SLOT_TREE_TYPE tree) =>
        LobbyPlaces.Open(() => UIControllerManager.Find<FXSlotBigWin>()!.ProcessFXStart(Outcome(tree)));

    /// <summary>Lets a prize fly to its place every two seconds.</summary>
    sealed class Visit : Component
    {
        static readonly SLOT_TREE_TYPE[] trees =
        [
            SLOT_TREE_TYPE.ANY2, SLOT_TREE_TYPE.BASIC, SLOT_TREE_TYPE.MEGAWIN,
            SLOT_TREE_TYPE.BAR3_3, SLOT_TREE_TYPE.BIGWIN, SLOT_TREE_TYPE.ANYBAR,
        ];

        readonly SlotPrizeInfoVP prizes = new() { At = new(-460f, -32f) };
        readonly SlotRewardItemsVP wells = new();
        readonly MoveRewardEffectUnit flying = new();
        int spins;

        public Visit() => Children = [prizes, wells, flying];

        protected override void OnStart()
        {
            // Both panels get the machine before the first flight, which aims at a goal in the
            // wells and adds its prize there.
            SlotMachineInfo machine = new(SlotUtils.FindSlotTable(SLOT_TYPE.ROSEGOLD)!);
            prizes.SetPrizeData(machine);
            wells.InitData(machine);
            Fly();
        }

        void Fly()
        {
            // The remainder starts the list over: spins 0 to 5 use the six kinds in turn, and spin
            // 6 is ANY2 again. Each flight's callback keeps its own result, even after the counter
            // has moved on.
            SlotResultData result = Outcome(trees[spins++ % trees.Length]);
            flying.Active("gold_single", new(156f, -50f), wells.Goal, () =>
            {
                wells.AddExpRewardItem(result);
                wells.AddSpecialRewardItem(result);
            });
            // Counts from the launch and not from the landing, so the pace does not depend on how
            // long a flight takes.
            CallLater(Fly, 2f);
        }
    }
}
