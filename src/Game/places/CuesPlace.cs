/*
 * Fills the player's cues from a made-up server message and shows them as cards with stat bars.
 * Build loads the tables and makes the interface; OnStart then sends the list through
 * NetworkEvent, makes a card for each cue in CueModel and takes the first one into use. A press on
 * a card sends a change message in the same way, and ShowAll redraws the bars and cards when
 * CueChangeData is raised.
 */
using Felthaven.Engine.Services.Storage;

namespace Felthaven.Game.Places;

/// <summary>The cues of a player who has some of every rareness. Pressing one takes it into use.</summary>
sealed partial class CuesPlace : Component
{
    const float Distance = 200f;

    static readonly (int Index, int Grade, int Level, int Hours)[] owned =
    [
        (1406, 4, 36, 0), (1401, 4, 31, 0), (1402, 3, 30, 0), (1302, 3, 26, 0), (1105, 3, 30, 0), (1307, 2, 20, 4),
    ];

    readonly Dictionary<long, MyCueCard> cards = [];
    readonly CueStatBars bars = new(560, 30) { At = new(-328f, 276f) };

    [Place("cues", "a player's cues as cards, and what the one in use can do")]
    public static SceneObject Build()
    {
        GameStart.SetUp();
        Document.Instant.Table.LoadBuiltIn(UserFolders.Shipped);
        TableUtil.SortData();
        CuesPlace place = new() { Name = "Cues" };
        InterfaceRoot root = InterfaceRoot.WithCamera("Interface");
        root.Children = [new Panel { Name = "Panel", Children = [new Slab(Planes.Ground, Screen.UnitsWide, Screen.UnitsHigh) { Depth = -1 }, place] }];
        return new SceneObject { Children = [root] };
    }

    protected override void OnStart()
    {
        // Has to come before Use(1) below, since the bars and cards get their contents only in
        // ShowAll.
        Listen();
        Children = [bars];
        rs_cue_load list = new();
        for (int i = 0; i < owned.Length; i++)
        {
            // Serials count from 1, so Use(1) picks the first entry of the list above.
            list.cueSerial.Add(i + 1);
            list.cueIndex.Add(owned[i].Index);
            list.cueGrade.Add(owned[i].Grade);
            list.cueLevel.Add(owned[i].Level);
            list.cueExp.Add(0);
            // Each of the four lists gets one entry per cue, because the message keeps a cue's
            // values under the same index in all its lists.
            foreach (List<int> parts in (List<int>[])[list.cueAdvStat1, list.cueAdvStat2, list.cueAdvStat3, list.cueAdvStat4]) parts.Add(5);
            list.createDate.Add(0);
            list.destroyType.Add(Math.Sign(owned[i].Hours));
            // 4 hours become 4 * 3600 + 756 = 15156 with type 1, while 0 hours leave 756 with type
            // 0.
            list.destroyTime.Add(owned[i].Hours * 3600L + 756);
        }

        NetworkSession.Instant.NetworkEvent.Call_rs_cue_load(list);
        foreach (CueData cue in CueModel.MyCueData.Values.OrderBy(CueUtils.CueOrderSort, StringComparer.Ordinal))
        {
            // The count is read before the card is added, so the first card stands at -516, the
            // second at -316 and the sixth at 484.
            MyCueCard card = new() { At = new(-516f + Distance * cards.Count, -68f), Used = () => Use(cue.Serial) };
            cards.Add(cue.Serial, card);
            Children = [card];
        }

        Use(1);
    }

    protected override void OnDestroyed() => StopListening();

    /// <summary>There is no server here that could answer.</summary>
    static void Use(long serial) => NetworkSession.Instant.NetworkEvent.Call_rs_cue_change(
        new rs_cue_change { userSerial = NetData.Instant.AccountProfile.account.serialID, cueSerial = serial });

    [Hears(nameof(ReferenceManager.CueChangeData))]
    void ShowAll()
    {
        CueData inUse = CueModel.MyCue.ThisCueData!;
        bars.Set(inUse.CurrBaseStats, inUse.CurrExtraStats);
        // Cues are looked up again by serial, so each card's serial must stay in MyCueData.
        foreach ((long serial, MyCueCard card) in cards) card.Set(CueModel.MyCueData[serial]);
    }
}
