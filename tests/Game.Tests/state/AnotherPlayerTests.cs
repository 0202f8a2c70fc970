/*
 * Looks for data that stays behind when another player signs in. The test signs in as player Trace
 * and sends the game its known answers, filled with one number and one text as marks. Traces then
 * walks through State and the static fields of the game's types by reflection and lists the path
 * of each mark found. There must be many marks before the second login and none after it. A new
 * field that keeps a former player's data makes this fail, unless its name is in forAll.
 */
using System.Collections;
using System.Globalization;
using System.Reflection;

namespace Felthaven.Game.Tests.State;

/// <summary>Another player signs in while the game is running.</summary>
public sealed class AnotherPlayerTests : StateTest
{
    /// <summary>
    /// Serves as the player's serial, as the value in answers and as the index of the table rows
    /// added below, so that answers which refer to a row find one.
    /// </summary>
    const int Trace = 77_777;
    const string Words = "of the former player";

    // Messages about the connection, the game's version or the account itself. The test doesn't send them.
    static readonly HashSet<Type> ofTheLine =
    [
        typeof(rs_handshake), typeof(rs_version), typeof(rs_login), typeof(rs_logout), typeof(rs_force_disconnect),
        typeof(rs_under_maintenance), typeof(rs_regist_account), typeof(rs_unregist_account),
    ];

    // Fields that may keep their values, since these are the same for all players.
    static readonly HashSet<string> forAll =
    [
        nameof(NetData.queuedAnnounceData), nameof(NetData.queuedGlobalAnnounceDataTexts), nameof(NetData.queuedLocalAnnounceDataTexts),
        nameof(NetData.DisassembleCost), nameof(NetData.DisassembleReturnRate), nameof(NetData.DisassembleSmallCard),
        nameof(NetData.DisassembleMidCard), nameof(NetData.shareGoldAmount), nameof(NetData.ClubLeagueMaxMemberCount),
        // Keys of dictionaries are mostly numbers of table rows. A ranking's row that is left over shows by its other fields as well.
        "rank", "key",
    ];

    public AnotherPlayerTests()
    {
        DocumentTable tables = Document.Instant.Table;
        tables.Put(new BS_MATERIAL { index = Trace });
        tables.Put(new BS_CHAR_GLOBAL { index = Trace });
        tables.Put(new BS_SLOTGATCHA_TABLE { index = Trace, meno = "0" });
        tables.Put(new BS_SHOPTABLE { index = Trace, shop_Group = BS_DATA.ESHOP_SHOP_GROUP.NORMAL });
        tables.Put(new BS_MESSAGEPACKTABLE { index = Trace });
        tables.Put(new BS_GAMETABLE { index = Trace, trophy_index = Trace });
        tables.Put(new BS_TROPHY { index = Trace });
        tables.Put(new BS_TIME_EVENT { index = Trace, Param1 = Trace });
        // The products are set up and the menu models dropped after the rows are in, so that both
        // can take the new rows into account.
        ShopProducts.Instant.Initialize();
        MenuModels.Forget();
    }

    /// <summary>Sends every answer that the game knows, with a mark in each field. After the next login no mark may be left.</summary>
    [Theory, InlineData(0), InlineData(1)]
    public void After_another_player_signs_in_no_data_of_the_former_player_is_left(int result)
    {
        SignIn(Trace);
        foreach (PROTOCOL id in Catalogue.DecodedResponses)
            if (Catalogue.Create(id) is Response answer && !ofTheLine.Contains(answer.GetType())) Hear(Filled(answer, result));
        // Guards against an empty success: if the answers left no marks or the search missed them,
        // the check after the second login would prove nothing.
        Assert.True(Traces().Count > 100);

        SignIn(Other);
        Assert.Empty(Traces());
    }

    /// <summary>
    /// Puts one entry into each list, so lists that belong together have the same length. It
    /// expects lists to be generic and already created; a list field that is null would make the
    /// conversion in Value throw.
    /// </summary>
    static Response Filled(Response answer, int result)
    {
        foreach (FieldInfo field in answer.GetType().GetFields())
        {
            if (field.GetValue(answer) is IList list) list.Add(Value(list.GetType().GenericTypeArguments[0], field.Name, result));
            else field.SetValue(answer, Value(field.FieldType, field.Name, result));
        }

        return answer;
    }

    /// <summary>
    /// The order of the cases matters. Text comes first whatever its name; byte, sbyte and short
    /// get 1 because 77777 doesn't fit them. "ype" matches both "type" and "Type". A 1 is no mark,
    /// so such fields aren't traced.
    /// </summary>
    static object Value(Type type, string name, int result) =>
        type == typeof(string) ? Words
        : name == "result" ? Convert.ChangeType(result, type, CultureInfo.InvariantCulture)
        : type == typeof(byte) || type == typeof(sbyte) || type == typeof(short) ? Convert.ChangeType(1, type, CultureInfo.InvariantCulture)
        // Fields with "type" in their names hold small numbers. Most answers accept 0 or 1.
        : name.Contains("ype", StringComparison.Ordinal) ? Convert.ChangeType(result, type, CultureInfo.InvariantCulture)
        : Convert.ChangeType(Trace, type, CultureInfo.InvariantCulture);

    static List<string> Traces()
    {
        List<string> found = [];
        // Compares by reference, so objects that refer to each other don't cause an endless
        // search, and equal but separate objects are both searched.
        HashSet<object> seen = new(ReferenceEqualityComparer.Instance);
        Search("", State);
        foreach (Type type in typeof(NetData).Assembly.GetTypes().Concat(typeof(OptionsMenuModel).Assembly.GetTypes())
            .Where(static type => !type.ContainsGenericParameters))
        {
            // Static fields of a base type aren't returned for the derived one. Generic bases are
            // searched here, with their type arguments filled in, because their open forms are
            // left out above. Other bases of the same assembly have their own turn.
            for (Type? part = type; part != null; part = part.BaseType)
            {
                if (part.Assembly != type.Assembly || (part != type && !part.IsGenericType)) continue;
                // Static fields that can be reassigned are searched whatever their type; constants
                // and readonly ones need a type that counts as data. A readonly list of numbers is
                // thus skipped, but a readonly model is searched.
                foreach (FieldInfo field in part.GetFields(BindingFlags.Static | BindingFlags.NonPublic | BindingFlags.Public))
                    if (!field.IsLiteral && !field.IsInitOnly || IsData(field.FieldType)) Search(type.Name, field.GetValue(null));
            }
        }

        return found;

        void Search(string path, object? value)
        {
            // Boxed values are new objects each time, so they aren't remembered. Texts are, so one
            // text object held in several places is reported at the first of them.
            if (value is null || (value is not ValueType && !seen.Add(value))) return;
            if (value is string text
                ? text.Contains(Words, StringComparison.Ordinal)
                : value is int or long && Convert.ToInt64(value, CultureInfo.InvariantCulture) == Trace)
            {
                found.Add(path);
                return;
            }

            // Collections are searched through their items, not their own fields. A dictionary
            // gives pairs, whose "key" field is skipped by forAll while the value is searched.
            if (value is IEnumerable)
            {
                foreach (object? item in (IEnumerable)value) Search(path + "[]", item);
                return;
            }

            if (!IsData(value.GetType())) return;
            // Private fields of a base type are missing from the derived type's list, so each
            // level is asked for its own fields, up to the first type that isn't data.
            for (Type? type = value.GetType(); type != null && IsData(type); type = type.BaseType)
            {
                foreach (FieldInfo field in type.GetFields(
                    BindingFlags.Instance | BindingFlags.DeclaredOnly | BindingFlags.NonPublic | BindingFlags.Public))
                {
                    // The field behind an automatic property is named like
                    // "<Pack>k__BackingField". This cuts it down to "Pack", so that forAll can use
                    // the property's name.
                    string name = field.Name.Split('>')[0].TrimStart('<');
                    if (!forAll.Contains(name)) Search($"{path}.{name}", field.GetValue(value));
                }
            }
        }
    }

    // Tables belong to no player, and components end with their menus, so neither is searched.
    static bool IsData(Type type) =>
        type == typeof(NetData)
        || (type.IsGenericType && type.Name.StartsWith("KeyValuePair", StringComparison.Ordinal))
        || ((type.Namespace ?? "").StartsWith("Felthaven", StringComparison.Ordinal)
            && !type.IsAssignableTo(typeof(Component)) && !type.IsAssignableTo(typeof(BS_DATA))
            && !type.IsEnum && !type.IsAssignableTo(typeof(Delegate)));
}
