using Felthaven.Engine.Services.Host;

namespace Felthaven.Game.Tests.Social;

/// <summary>
/// A machine that has a folder for videos and can sign the player in to the video site. The test sends the result as
/// "ZVRAndroid_GoogleOauthToken".
/// </summary>
sealed class VideoHost : NativeHost
{
    public string Movies { get; init; } = "";

    public override bool Can(string method) => method == "GetGoogleOauthOrToken";

    public override string AskText(string method, params ReadOnlySpan<object> arguments) => method == "GetMoviesPath" ? Movies : "";
}
