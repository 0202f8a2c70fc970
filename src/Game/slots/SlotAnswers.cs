/*
 * Passes the server's slot machine messages on to the shared SlotMachineModel, where results and
 * jackpot are kept; a reset only marks the jackpot as not ready.
 */
namespace Felthaven.Game.Slots;

/// <summary>Receives the server's messages about slot machines.</summary>
sealed partial class SlotAnswers : Answers
{
    [Hears] void Run(rs_run_slotmachine message) => SlotMachineModel.Instant.ReceivedSlotResultData(message);

    [Hears] void Jackpot(rs_jackpot_info message) => SlotMachineModel.Instant.ReceivedJackpotInfo(message);

    [Hears] void JackpotPaid(rs_jackpot_reset message) => SlotMachineModel.Instant.ResetJackpotInfo();
}
