// Dormant until 3D models are loaded from files.
namespace Felthaven.Game.Dormant;

public static class SSGlobalAssetKey
{
    public const string World_Model_Key = "WORLD/";

    public static string GetWorldModelPath(string filename) => World_Model_Key + filename;
}
