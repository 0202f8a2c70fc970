namespace Felthaven.Core.Net.Protocol;

/// <summary>
/// What the plain senders need: <c>session.On_rq_user_info(userSerial)</c> fills the request and hands it over here. A session that
/// has more to do for a request declares a method of the same name, which then comes first.
/// </summary>
public interface IRequestSender
{
    void Send(Request request);
}
