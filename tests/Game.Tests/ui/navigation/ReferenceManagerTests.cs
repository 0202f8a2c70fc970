using System.Linq.Expressions;
using System.Reflection;

namespace Felthaven.Game.Tests.Ui.Navigation;

public sealed class ReferenceManagerTests : GameTest
{
    readonly List<string> heard = [];

    [Fact]
    public void Every_function_raises_its_own_event_once_with_what_it_was_given()
    {
        EventInfo[] events = typeof(ReferenceManager).GetEvents();
        MethodInfo[] raisers = [.. typeof(ReferenceManager).GetMethods(BindingFlags.Static | BindingFlags.Public).Where(method => !method.IsSpecialName)];
        Assert.Equal((274, 274), (events.Length, raisers.Length));
        foreach (EventInfo one in events) one.AddEventHandler(null, Listener(one));

        Dictionary<string, int> rules = [];
        foreach (MethodInfo raiser in raisers)
        {
            heard.Clear();
            raiser.Invoke(null, [.. raiser.GetParameters().Select(parameter => parameter.ParameterType.IsValueType ? Activator.CreateInstance(parameter.ParameterType) : null)]);
            string rule = RuleBetween(Assert.Single(heard), raiser.Name);
            rules[rule] = rules.GetValueOrDefault(rule) + 1;
        }

        Assert.Equal((148, 13, 69, 44), (rules["Show"], rules["Hide"], rules["Received"], rules["own"]));
    }

    [Fact]
    public void Two_events_share_a_function_name_and_differ_by_what_it_is_given()
    {
        ReferenceManager.CloseRoomSelectionMenu += type => heard.Add($"{type}");
        ReferenceManager.CloseRoomSelectionMenu_roomtype += () => heard.Add("none");
        ReferenceManager.HideRoomSelectionMenu(ExitType.MatchingMenu);
        ReferenceManager.HideRoomSelectionMenu();
        Assert.Equal(["MatchingMenu", "none"], heard);
    }

    [Fact]
    public void A_handler_that_removes_itself_doesnt_skip_its_neighbour()
    {
        ReferenceManager.MenusAllClosed += First;
        ReferenceManager.MenusAllClosed += Once;
        ReferenceManager.MenusAllClosed += Last;
        ReferenceManager.MenusAllClosedReady();
        ReferenceManager.MenusAllClosedReady();
        Assert.Equal(["first", "once", "last", "first", "last"], heard);

        // A new run begins without the old one's listeners.
        Restart();
        ReferenceManager.MenusAllClosedReady();
        Assert.Equal(5, heard.Count);
    }

    void First() => heard.Add("first");

    void Once()
    {
        ReferenceManager.MenusAllClosed -= Once;
        heard.Add("once");
    }

    void Last() => heard.Add("last");

    Delegate Listener(EventInfo one)
    {
        Type handler = one.EventHandlerType!;
        IEnumerable<ParameterExpression> given = handler.GetMethod("Invoke")!.GetParameters().Select(parameter => Expression.Parameter(parameter.ParameterType));
        return Expression.Lambda(handler, Expression.Call(Expression.Constant(heard), nameof(heard.Add), null, Expression.Constant(one.Name)), given).Compile();
    }

    static string RuleBetween(string name, string raiser) =>
        name.StartsWith("Open", StringComparison.Ordinal) && raiser == "Show" + name[4..] ? "Show"
        : name.StartsWith("Close", StringComparison.Ordinal) && raiser == "Hide" + name[5..] ? "Hide"
        : raiser == "Received" + name ? "Received"
        : "own";
}
