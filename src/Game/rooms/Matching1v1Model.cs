namespace Felthaven.Game.Rooms;

/// <summary>The state of the search for an opponent, and the rewards of the last match.</summary>
public sealed class Matching1v1Model : MenuModel<Matching1v1Model>
{
    public enum MatchState
    {
        /// <summary>Idle, looking for an opponent, or on the way to the first match.</summary>
        Start,

        /// <summary>The next frame of a series is about to begin.</summary>
        AllInMatchPoint,

        /// <summary>The match is over; the same two may play again.</summary>
        Replay,
        Tournament,
        TournamentFinal,
    }

    public MatchState CurrMatchState { get; set; }

    /// <summary>The friend whom the player has arranged to play; 0 if anybody may be the opponent.</summary>
    public long Friend { get; set; }

    /// <summary>Whether a match has ended whose result the player hasn't seen yet.</summary>
    public bool ResultDue { get; set; }

    /// <summary>Whether the result that is due ends a series.</summary>
    public bool IsSeriesOver { get; set; }

    /// <summary>Room of a cup that goes on for the player after a lost connection. The lobby leads back to it; 0 for none.</summary>
    public int CupToReturnTo { get; set; }

    public int RoomNumber { get; private set; }

    public bool HasWon => NetData.Instant.isMySerialID(GlobalGameData.Instant.winSerialID);

    /// <summary>Null if the match brought none because it wasn't played to the end.</summary>
    public int? Experience => HasWon
        ? NetData.Instant.matchInfo.forfeitPrize == null ? RoomUtils.currentGameTable?.game_RoomWinEXP ?? 0 : null
        : NetData.Instant.matchInfo.isPlayedOut ? RoomUtils.currentGameTable?.game_RoomLoseEXP ?? 0 : null;

    /// <summary>Four lists: money, pieces of characters, cues (their amount is the grade), and pieces of cues.</summary>
    public List<RewardData>[] RewardItems { get; private set; } = [[], [], [], []];

    /// <summary>Whether there are rewards to show. The result screen resets this.</summary>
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
