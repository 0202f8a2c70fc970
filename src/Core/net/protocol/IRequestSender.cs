namespace Felthaven.Core.Net.Protocol;

/// <summary>
/// Sends requests. For each request the build generates a method such as <c>session.On_rq_user_info(userSerial)</c>, which fills it in and
/// calls Send. If a session has more to do for a request, it declares a method of the same name, which is called instead.
/// </summary>
public interface IRequestSender
{
    void Send(Request request);
}
