using Felthaven.Engine.Services.Host;

namespace Felthaven.Game.Places;

/// <summary>A desktop that claims to have a phone's abilities. The console shows what a phone would do.</summary>
sealed class MadeUpPhone : DesktopHost
{
    bool isSigned;

    public override bool Can(string method) => method is "GPGSignIn" or "Vibrate" or "SetLocalAlarm" or "TurnScreen" || base.Can(method);

    public override bool AskFlag(string method, params ReadOnlySpan<object> arguments) =>
        method == "GPGIsSigned" ? isSigned : base.AskFlag(method, arguments);

    public override void Call(string method, params ReadOnlySpan<object> arguments)
    {
        if (method == "GPGSignIn") isSigned = true;
        else if (base.Can(method)) base.Call(method, arguments);
        else Stage.Log.Message($"A phone would follow {method} now.");
    }
}
