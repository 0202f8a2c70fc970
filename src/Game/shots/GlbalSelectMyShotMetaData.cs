namespace Felthaven.Game.Shots;

/// <summary>The own shot that was chosen for watching or uploading.</summary>
public sealed class GlbalSelectMyShotMetaData;
