using System.Buffers.Binary;
using System.Text;
using Felthaven.Engine.Services.Archives;

namespace Felthaven.Game.Shots.Sharing;

/// <summary>A shot record as it travels from player to player: the length of its text, and behind it the packed text.</summary>
public static class SharedRecord
{
    /// <summary>The longest text that is accepted, in bytes. Real records have a few thousand.</summary>
    const int Longest = 1 << 20;

    public static List<byte> Pack(RecordNode record)
    {
        byte[] text = Encoding.UTF8.GetBytes(record.ToString());
        byte[] length = new byte[sizeof(int)];
        BinaryPrimitives.WriteInt32LittleEndian(length, text.Length);
        return [.. length, .. BZip2.Pack(text)];
    }

    /// <summary>Null for a record that can't be played: it comes from another player, who may have sent anything.</summary>
    public static KeepShot? Read(List<byte> packed)
    {
        byte[] content = [.. packed];
        if (content.Length <= sizeof(int) || BinaryPrimitives.ReadInt32LittleEndian(content) is not (> 0 and <= Longest and var length))
            return null;
        try
        {
            return KeepShot.Read(RecordNode.Read(Encoding.UTF8.GetString(BZip2.Unpack(content[sizeof(int)..], length))));
        }
        catch (InvalidDataException)
        {
            return null;
        }
    }
}
