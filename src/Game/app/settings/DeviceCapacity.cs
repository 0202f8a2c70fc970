using System.Globalization;

namespace Felthaven.Game.App.Settings;

/// <summary>Size and free space of the machine's disks in bytes; -1 where unknown.</summary>
public readonly struct DeviceCapacity
{
    public readonly long internalTotal;
    public readonly long internalFree;
    public readonly long externalTotal;
    public readonly long externalFree;

    /// <param name="text">Four numbers between slashes: size and free space of the internal disk, then of the external one.</param>
    public DeviceCapacity(string text)
    {
        string[] parts = text.Split('/');
        internalTotal = Size(parts, 0);
        internalFree = Size(parts, 1);
        externalTotal = Size(parts, 2);
        externalFree = Size(parts, 3);
    }

    static long Size(string[] parts, int place) =>
        place < parts.Length && long.TryParse(parts[place], NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out long size)
            ? size
            : -1;
}
