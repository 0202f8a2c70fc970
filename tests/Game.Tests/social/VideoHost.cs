using Felthaven.Engine.Services.Host;

namespace Felthaven.Game.Tests.Social;

/// <summary>A machine that can sign the player in at the video site, which the test answers with "ZVRAndroid_GoogleOauthToken", and keeps his videos.</summary>
sealed class VideoHost : NativeHost
{
    public string Movies { get; init; } = "";

    public override bool Can(string method) => method == "GetGoogleOauthOrToken";

    public override string AskText(string method, params ReadOnlySpan<object> arguments) => method == "GetMoviesPath" ? Movies : "";
}
