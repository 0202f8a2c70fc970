// Dormant until lists of unknown types are compared.
namespace Felthaven.Game.Dormant;

/// <summary>Compares values of unknown types: 5 equals 5.0.</summary>
public static class AOTHelper
{
    public static bool IsNull(object? value) => value is null;

    /// <summary>Whether a variable of the value's type could be null.</summary>
    public static bool IsNullable(object? value) => value is not ValueType;

    public static new bool Equals(object? one, object? other)
    {
        if (one is null || other is null)
            return one is null && other is null;
        return one.Equals(other) || (ObjectToDouble(one) is { } number && number == ObjectToDouble(other));
    }

    /// <summary>Null if the value isn't a number.</summary>
    public static double? ObjectToDouble(object? value) => value switch
    {
        int number => number,
        long number => number,
        float number => number,
        double number => number,
        _ => null,
    };
}
