/*
 * Sorts incoming messages by what they carry. Lists and single records are written to CueModel or
 * InventoryModel, while results of the player's actions go on through ReferenceManager to the
 * menus. Where the player's cues or pieces change, the model is written before
 * ReceivedCueChangeData is raised, so listeners find the new values there. The class keeps no
 * state of its own.
 */
using Felthaven.Game.Shop.Events;

namespace Felthaven.Game.Cues;

/// <summary>Receives the server's messages about cues, their pieces, and the chips that improve them.</summary>
sealed partial class CueAnswers : Answers
{
    [Hears]
    void Load(rs_cue_load message)
    {
        CueModel.SetCueData(message);
        EventPurchaseFullPopupModel.Instant.ReCheckCuePackageValid();
        ReferenceManager.ReceivedCueChangeData();
    }

    /// <summary>
    /// For a cue on trial, CueModel also asks the server to equip it; the answer to that comes in
    /// through Change.
    /// </summary>
    [Hears]
    void Create(rs_cue_create message)
    {
        CueModel.CreateCueData(message);
        ReferenceManager.ReceivedCueChangeData();
    }

    [Hears]
    void Destroy(rs_cue_destroy message)
    {
        CueModel.DestroyCueData(message.cueSerial);
        ReferenceManager.ReceivedCueChangeData();
    }

    [Hears]
    void Change(rs_cue_change message)
    {
        if (NetData.Instant.isMySerialID(message.userSerial))
        {
            // The serial is stored even if the cue isn't listed yet. SetMyCue then changes
            // nothing, but SetCueData and CreateCueData look this serial up again once they have
            // filled the list.
            NetData.Instant.AccountProfile.account.equippedCueSerial = message.cueSerial;
            CueModel.SetMyCue(message.cueSerial);
            ReferenceManager.ReceivedCueChangeData();
        }
        else
        {
            // The opponent's cue isn't in MyCueData, so it is built from the message's index,
            // grade, level and parts rather than found by serial.
            CueModel.SetOpponentCue(message.cueIndex, message.cueGrade, message.cueLevel, message.cueAdvStat);
        }
    }

    [Hears]
    void LoadPieces(rs_piece_load message)
    {
        CueModel.SetCuePieceData(message);
        ReferenceManager.ReceivedCueChangeData();
    }

    [Hears]
    void CreatePieces(rs_piece_create message)
    {
        CueModel.CreateCuePieceData(message);
        ReferenceManager.ReceivedCueChangeData();
    }

    /// <summary>
    /// A serial that CueModel doesn't hold is ignored there, yet the menus are told all the same.
    /// </summary>
    [Hears]
    void UpdatePieces(rs_piece_update message)
    {
        CueModel.UpdateCuePieceData(message);
        ReferenceManager.ReceivedCueChangeData();
    }

    [Hears]
    void CompletePieces(rs_piece_complete message)
    {
        // Only result 0 reaches the menus. Any other result just takes the loading screen away, so
        // that the player can go on.
        if (message.result == 0) ReferenceManager.ReceivedCuePieceCompleteData(message);
        else PopupManager.Instant.HideLoadingScreen();
    }

    /// <summary>
    /// Passed on whatever the result is, so listeners have to check it themselves.
    /// </summary>
    [Hears] void UpgradePart(rs_cue_advstat_enhance message) => ReferenceManager.ReceivedUpgradePartData(message);

    /// <summary>Passes an automatic upgrade on like one that the player has chosen, since menus show both alike.</summary>
    [Hears]
    void UpgradeParts(rs_cue_advstat_enhance_auto message) => ReferenceManager.ReceivedUpgradePartData(new()
    {
        result = message.result,
        cueSerial = message.cueSerial,
        cueAdvStatType = message.cueAdvStatType,
        cueAdvStatLevel = message.cueAdvStatLevel,
    });

    [Hears]
    void Enhance(rs_cue_enhance message)
    {
        if (message.result == 0) ReferenceManager.ReceivedCueEnhanceData(message);
        else PopupManager.Instant.HideLoadingScreen();
    }

    [Hears]
    void Upgrade(rs_cue_upgrade message)
    {
        if (message.result != 0)
        {
            PopupManager.Instant.HideLoadingScreen();
            return;
        }

        // The message itself isn't written to CueModel. The new grade gets there with the
        // rs_cue_load that this asks for, so listeners of the next call should take what they need
        // from the message.
        NetworkSession.Instant.On_rq_cue_load();
        ReferenceManager.ReceivedCueUpgradeData(message);
    }

    [Hears]
    void Deconstruct(rs_cue_deconstruct message)
    {
        // Hidden for success and failure alike, before any listener runs.
        PopupManager.Instant.HideLoadingScreen();
        if (message.result == 0) ReferenceManager.ReceivedCueDeconstructData(message);
    }

    [Hears] void LoadMaterials(rs_consumable_load message) => InventoryModel.Load(message);

    [Hears] void CreateMaterial(rs_consumable_create message) => InventoryModel.Create(message);

    [Hears] void UpdateMaterial(rs_consumable_update message) => InventoryModel.Update(message);
}
