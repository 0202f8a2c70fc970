/*
 * Checks that a response reaches the right handler by its id, and that requests pass through a
 * session's Send, where the test session keeps their text.
 */
using Felthaven.Core.Net.Protocol;
using Felthaven.Core.Net.Protocol.Messages;

namespace Felthaven.Core.Tests.Net.Protocol;

public sealed class MessageHandlersTests
{
    [Fact]
    public void Special_handlers_come_before_the_plain_one()
    {
        var heard = new List<string>();
        var handlers = new MessageHandlers();
        handlers.Add<rs_login>(login => heard.Add($"login {login.result}"));
        // Handlers for one message are kept in order of adding: the first takes RS_LOGIN, so this
        // one must stay silent.
        handlers.Add<rs_login>(_ => heard.Add("too late"));
        handlers.AddDefault(response => heard.Add($"plain {response.Id}"));

        handlers.Find(PROTOCOL.RS_LOGIN)!(new rs_login { result = 1 });
        handlers.Find(PROTOCOL.RS_LOGOUT)!(new rs_logout());

        Assert.Equal(["login 1", "plain RS_LOGOUT"], heard);
        // A default doesn't cover every id: RS_LOGOUT finds it, RS_RELOGIN gets null.
        Assert.Null(handlers.Find(PROTOCOL.RS_RELOGIN));
    }

    [Fact]
    public void A_session_can_replace_single_request_methods()
    {
        var session = new Session();
        session.On_rq_rb_ranklist(2, -1, 0);
        session.On_rq_create_nickname(" Ann ");
        Assert.Equal(["rq_rb_ranklist rankType=2 start=-1 count=0", "rq_create_nickname nickName=\"Ann\""], session.Sent);
    }

    sealed class Session : IRequestSender
    {
        public List<string> Sent { get; } = [];

        public void Send(Request request) => Sent.Add(request.ToString());

        /// <summary>
        /// Replaces the sending of this one request, so " Ann " goes out trimmed.
        /// </summary>
        public void On_rq_create_nickname(string nickName) => Send(new rq_create_nickname { nickName = nickName.Trim() });
    }
}
