namespace Felthaven.Game.Slots;

/// <summary>A slot machine and what it can pay.</summary>
public sealed class SlotMachineInfo;
