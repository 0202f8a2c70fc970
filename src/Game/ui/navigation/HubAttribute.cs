namespace Felthaven.Game.Ui.Navigation;

/// <summary>For each delegate that the class declares, the build adds an event and a function that raises it.</summary>
[AttributeUsage(AttributeTargets.Class)]
sealed class HubAttribute : Attribute;

/// <summary>Gives a delegate's event, or the function that raises it, another name than the usual one.</summary>
[AttributeUsage(AttributeTargets.Delegate)]
sealed class HubEventAttribute : Attribute
{
    /// <summary>The event's name, if it isn't the delegate's.</summary>
    public string? Name { get; init; }

    /// <summary>The name of the function that raises it.</summary>
    public string? Raiser { get; init; }
}

/// <summary>Nothing in the game handles this event, so raising it does nothing. Remove the attribute when you add a handler.</summary>
[AttributeUsage(AttributeTargets.Delegate)]
sealed class UnheardAttribute : Attribute;
