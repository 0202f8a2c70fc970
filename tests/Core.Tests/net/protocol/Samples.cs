/*
 * Builds test values by reflection, drawing them from one running counter that passes by reference
 * through fields and list items.
 */
using System.Collections;
using System.Reflection;
using Felthaven.Core.Net.Protocol;

namespace Felthaven.Core.Tests.Net.Protocol;

/// <summary>Fills any message with values, no two fields alike, so that swapped fields show.</summary>
static class Samples
{
    /// <summary>
    /// Inherited fields are left out, so only those of the concrete message get values.
    /// </summary>
    public static FieldInfo[] Fields(Message message) =>
        message.GetType().GetFields(BindingFlags.Public | BindingFlags.Instance | BindingFlags.DeclaredOnly);

    public static void Fill(Message message)
    {
        int number = 1;
        foreach (FieldInfo field in Fields(message))
            field.SetValue(message, Sample(field.FieldType, ref number));
    }

    static object Sample(Type type, ref int number)
    {
        // The é takes two bytes in UTF-8, so a length counted in characters would show.
        if (type == typeof(string))
            return $"é{number++}";
        if (!typeof(IList).IsAssignableFrom(type))
            return Convert.ChangeType(number++, type);
        var list = (IList)Activator.CreateInstance(type)!;
        Type item = type.GetGenericArguments()[0];
        // Two items use two numbers: fields int, string, List<int> become 1, "é2", [3, 4].
        list.Add(Sample(item, ref number));
        list.Add(Sample(item, ref number));
        return list;
    }
}
