namespace Felthaven.Game.Rooms;

/// <summary>What the search for an opponent knows, and what the last match has brought.</summary>
public sealed class Matching1v1Model : MenuModel<Matching1v1Model>
{
    public enum MatchState
    {
        /// <summary>Looking for an opponent, or idle.</summary>
        Start,

        /// <summary>The next game of a series is about to begin.</summary>
        AllInMatchPoint,

        /// <summary>The match is over; the same two may play again.</summary>
        Replay,
        Tournament,
        TournamentFinal,
    }

    public MatchState CurrMatchState { get; set; }

    /// <summary>The friend whom the player waits for, or has met; 0 where anybody may come. Nobody takes a friend's place.</summary>
    public long Friend { get; set; }

    /// <summary>A match has ended, and the player hasn't seen yet what it has brought.</summary>
    public bool ResultDue { get; set; }

    /// <summary>A room: the player has won a round there, and lost his line before he was back where the next one is called. 0 for none.</summary>
    public int CupToReturnTo { get; set; }

    public int RoomNumber { get; private set; }

    public bool HasWon => NetData.Instant.isMySerialID(GlobalGameData.Instant.winSerialID);

    /// <summary>None for whoever has learned nothing, because somebody gave up.</summary>
    public int? Experience => HasWon
        ? NetData.Instant.matchInfo.forfeitPrize == null ? RoomUtils.currentGameTable?.game_RoomWinEXP ?? 0 : null
        : NetData.Instant.matchInfo.isPlayedOut ? RoomUtils.currentGameTable?.game_RoomLoseEXP ?? 0 : null;

    /// <summary>Money, pieces of characters, cues, whose amount is their grade, and pieces of cues.</summary>
    public List<RewardData>[] RewardItems { get; private set; } = [[], [], [], []];

    /// <summary>There is something to show. The result screen clears it.</summary>
    public bool RewardReady { get; set; }

    public void SetRoomNumber(int number) => RoomNumber = number;

    public void SetRewardResult(rs_reward_item_list message)
    {
        RewardItems = [[], [], [], []];
        for (int i = 0; i < message.itemIndex.Count; i++)
        {
            int index = message.itemIndex[i];
            switch ((ServerRewardItemType)message.itemType[i])
            {
                case ServerRewardItemType.Money: Add(RewardItems[0], index, message.itemAmount[i]); break;
                case ServerRewardItemType.Character: Add(RewardItems[1], index, message.param2[i]); break;
                case ServerRewardItemType.Cue: RewardItems[2].Add(new(index, message.param1[i])); break;
                case ServerRewardItemType.CuePiece: Add(RewardItems[3], index, message.itemAmount[i]); break;
            }
        }

        RewardReady = RewardItems.Any(static group => group.Count > 0);
    }

    static void Add(List<RewardData> group, int index, int amount)
    {
        int known = group.FindIndex(reward => reward.index == index);
        if (known < 0) group.Add(new(index, amount));
        else group[known] = new(index, group[known].amount + amount);
    }
}
