using Felthaven.Game.App;

namespace Felthaven.Game.Shots;

/// <summary>The shots that the player keeps.</summary>
public sealed class ShotRecordManager : MonoSingleton<ShotRecordManager>
{
    public void LoadJsonRecord() { }
}
