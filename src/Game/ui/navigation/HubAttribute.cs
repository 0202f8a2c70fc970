namespace Felthaven.Game.Ui.Navigation;

/// <summary>Each handler type that the class declares gets an event and a function that raises it.</summary>
[AttributeUsage(AttributeTargets.Class)]
sealed class HubAttribute : Attribute;

/// <summary>For names that follow no rule.</summary>
[AttributeUsage(AttributeTargets.Delegate)]
sealed class HubEventAttribute : Attribute
{
    /// <summary>The event's, where it differs from its handler type's.</summary>
    public string? Name { get; init; }

    /// <summary>The name of the function that raises it.</summary>
    public string? Raiser { get; init; }
}

/// <summary>No part of the game hears this event, so raising it does nothing. Whoever writes a method that does takes the mark away.</summary>
[AttributeUsage(AttributeTargets.Delegate)]
sealed class UnheardAttribute : Attribute;
