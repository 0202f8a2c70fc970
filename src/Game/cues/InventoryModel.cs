/*
 * Keeps the player's chips in step with the server's messages. Load replaces everything, Create
 * adds a stack and Update changes the count of one. Two dictionaries hold the same MaterialData
 * objects, so Put and Remove must always change both together.
 */
namespace Felthaven.Game.Cues;

/// <summary>The player's chips, which raise, upgrade and copy cues. Other consumables aren't kept here.</summary>
public static class InventoryModel
{
    static InventoryModel() => MenuModels.Forgotten += static () =>
    {
        MyMaterialsIndex.Clear();
        MyMaterialsSerial.Clear();
    };

    /// <summary>By row of the material.</summary>
    public static OrderedDictionary<int, MaterialData> MyMaterialsIndex { get; } = [];

    /// <summary>The same chips by the server's number.</summary>
    public static OrderedDictionary<long, MaterialData> MyMaterialsSerial { get; } = [];

    /// <summary>0 for a material that the player lacks.</summary>
    public static int MaterialCount(int index) => MyMaterialsIndex.GetValueOrDefault(index)?.Count ?? 0;

    /// <summary>
    /// The three lists of the message run in parallel: entry i of each describes the same stack.
    /// Listeners are called once, after the last entry.
    /// </summary>
    public static void Load(rs_consumable_load message)
    {
        MyMaterialsIndex.Clear();
        MyMaterialsSerial.Clear();
        for (int i = 0; i < message.consumableSerial.Count; i++)
            Put(message.consumableSerial[i], message.consumableIndex[i], message.consumableAmount[i]);
        ReferenceManager.CallUpdateMaterialData();
    }

    public static void Create(rs_consumable_create message)
    {
        Put(message.consumableSerial, message.consumableIndex, message.consumableAmount);
        ReferenceManager.CallUpdateMaterialData();
    }

    /// <summary>
    /// The amount is the new total, not a difference. An unknown serial is ignored without calling
    /// the listeners.
    /// </summary>
    public static void Update(rs_consumable_update message)
    {
        if (!MyMaterialsSerial.TryGetValue(message.consumableSerial, out MaterialData? stack)) return;
        stack.Count = message.consumableAmount;
        if (stack.Count <= 0) Remove(stack);
        ReferenceManager.CallUpdateMaterialData();
    }

    static void Put(long serial, int index, int amount)
    {
        // Consumables without a row in BS_MATERIAL are dropped here.
        if (amount <= 0 || TableUtil.Find<BS_MATERIAL>(index) is not { } table) return;
        // Either key may already be taken. If serial 11 replaces serial 10 for the same material,
        // serial 10 would otherwise stay behind in MyMaterialsSerial.
        if (MyMaterialsIndex.TryGetValue(index, out MaterialData? same)) Remove(same);
        if (MyMaterialsSerial.TryGetValue(serial, out same)) Remove(same);
        MyMaterialsIndex[index] = MyMaterialsSerial[serial] = new MaterialData { Serial = serial, Table = table, Count = amount };
    }

    static void Remove(MaterialData stack)
    {
        MyMaterialsIndex.Remove(stack.Index);
        MyMaterialsSerial.Remove(stack.Serial);
    }
}
