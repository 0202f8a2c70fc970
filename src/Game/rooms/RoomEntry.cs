namespace Felthaven.Game.Rooms;

/// <summary>Takes the player from a pressed room into its queue, or says why that isn't possible.</summary>
public static class RoomEntry
{
    /// <summary>Called when a room in the list is pressed.</summary>
    public static void Choose(BS_GAMETABLE room)
    {
        if (!RoomUtils.UserLvCheckToEnter(room))
        {
            Speak(Say.YouNeedLevelForThisRoom(room.game_RoomEntranceLv));
        }
        else if (RoomUtils.Is3CushionChampion(room) && !RoomUtils.UserMoneyCheckToEnter(room))
        {
            Speak(Say.YouNeedGoldForThisRoom(AmountText.ConvertNumberText(room.game_RoomEntranceMoney)));
        }
        else if (RoomUtils.IsCurrentMatchCombo(room) && RoomUtils.IsCurrentMatchComboModeExtra(room.index))
        {
            ReferenceManager.ShowComboModePopup(room);
        }
        else if (RoomUtils.IsAllIn(room) && RoomUtils.UserMoneyCheckToEnter(room))
        {
            AskForAllCoins(() => Enter(room));
        }
        else
        {
            Enter(room);
        }
    }

    /// <summary>Asks whether the player really wants to play all-in, for all their coins.</summary>
    public static GenericPopup? AskForAllCoins(Action agreed) =>
        PopupManager.Instant.AddMsgBoxOkCancel(
            agreed, null, Texts.Get(Say.AllInAllYourGold), Wording.OK, Wording.CANCEL, playEndAnimation: true, instantCallback: true);

    /// <summary>Joins the room's queue and opens the search for an opponent. False if the player can't enter.</summary>
    public static bool Enter(BS_GAMETABLE room)
    {
        if (room.game_ServiceType)
        {
            Speak(Texts.Get(Say.ThisIsNotOpenYetPlease));
            return false;
        }

        if (!room.game_GeoMatch && RoomUtils.IsEntranceFeeCheckFail(room)) return false;
        if (Register(room) is not { } number) return false;
        ReferenceManager.HideRoomSelectionMenu(ExitType.MatchingMenu);
        RoomUtils.SetGameInfo(number);
        if (GlobalGameData.Instant.matchType is MatchType.OneVSOne or MatchType.AllIn or MatchType.Race or MatchType.Tournament)
            UIControllerManager.Find<Matching1v1Controller>()?.EnterMatching1v1();
        return true;
    }

    /// <summary>Joins the room's queue. Returns the room's number, or null if nobody can play there.</summary>
    public static int? Register(BS_GAMETABLE room)
    {
        NetworkSession session = NetworkSession.Instant;
        if (room.game_GeoMatch)
        {
            session.On_rq_pvp_register_geomatch(room.index);
            return room.index;
        }

        if (RoomUtils.IsCurrentMatchCombo(room) && RoomUtils.IsCurrentMatchComboModeExtra(room.index))
        {
            int first = RoomUtils.CurrentComboStageIndex(room);
            if (first == 0) return null;
            session.On_rq_pvp_register_b(first, room.index);
            return room.index;
        }

        RaceModeData race = MainLobbyModel.Instant.RaceModeDataDic.Values.FirstOrDefault(race => race.TargetStageIndex == room.index);
        if (race.TargetStageIndex != 0) session.On_rq_pvp_register_b(race.OriginialStageIndex, race.TargetStageIndex);
        else session.On_rq_pvp_register(room.index);
        return room.index;
    }

    static void Speak(string sentence) => PopupManager.Instant.AddToastMsg(null, sentence);
}
