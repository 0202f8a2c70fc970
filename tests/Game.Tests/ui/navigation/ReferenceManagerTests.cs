/*
 * Checks the static events of ReferenceManager and the functions that raise them. The first test
 * finds both by reflection, so an event added later is covered without a change here. Handlers
 * write into heard, and the tests compare its length or its order. Handlers on static events
 * outlive a raise, so they stay attached until they are removed or Restart drops them.
 */
using System.Linq.Expressions;
using System.Reflection;

namespace Felthaven.Game.Tests.Ui.Navigation;

public sealed class ReferenceManagerTests : GameTest
{
    readonly List<string> heard = [];

    [Fact]
    public void Every_event_has_one_function_that_raises_it_and_no_other()
    {
        EventInfo[] events = typeof(ReferenceManager).GetEvents();
        foreach (EventInfo one in events) one.AddEventHandler(null, Listener(one));
        // The accessors that add and remove handlers are public, static and void too;
        // IsSpecialName keeps them out.
        foreach (MethodInfo raiser in typeof(ReferenceManager).GetMethods(BindingFlags.Static | BindingFlags.Public)
            .Where(method => !method.IsSpecialName && method.ReturnType == typeof(void)))
        {
            int before = heard.Count;
            // Value types get their default and other parameters null, as only the raising matters
            // here.
            raiser.Invoke(null,
            [
                .. raiser.GetParameters().Select(parameter =>
                    parameter.ParameterType.IsValueType ? Activator.CreateInstance(parameter.ParameterType) : null),
            ]);
            Assert.True(heard.Count == before + 1, $"{raiser.Name} raises {heard.Count - before} events.");
        }

        // Each raiser added one name, so equal sorted lists mean that no event was left out or
        // raised by two functions.
        Assert.Equal(events.Select(one => one.Name).Order(), heard.Order());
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

    /// <summary>
    /// Events differ in their parameters, so a lambda of the event's own handler type is compiled,
    /// which ignores what it is given and adds the event's name to heard.
    /// </summary>
    Delegate Listener(EventInfo one)
    {
        Type handler = one.EventHandlerType!;
        IEnumerable<ParameterExpression> given = handler.GetMethod("Invoke")!.GetParameters()
            .Select(parameter => Expression.Parameter(parameter.ParameterType));
        return Expression.Lambda(
            handler, Expression.Call(Expression.Constant(heard), nameof(heard.Add), null, Expression.Constant(one.Name)), given).Compile();
    }
}
