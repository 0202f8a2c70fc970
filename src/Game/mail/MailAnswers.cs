/*
 * Passes the server's mail messages on to ReceivePostMenuModel and keeps NetData's PostCount in
 * step, whether or not the mail menu is open.
 */
namespace Felthaven.Game.Mail;

sealed partial class MailAnswers : Answers
{
    static ReceivePostMenuModel Model => ReceivePostMenuModel.Instant;

    [Hears]
    void Back(rs_login message)
    {
        if (message.result == 1) Model.AskAgain();
    }

    [Hears] void Page(rs_post_list message) => Model.Add(message);

    [Hears]
    void End(rs_post_list_end message)
    {
        Model.TakeAll();
        NetData.Instant.PostCount = Model.Waiting;
    }

    [Hears] void Count(rs_post_count message) => NetData.Instant.PostCount = message.postCount;

    [Hears]
    void New(rs_new_post message)
    {
        // The count is raised by one rather than set to Waiting, which knows too few mails while
        // the list hasn't been loaded.
        PopupManager.Instant.AddNewPostPopup();
        Model.AddNewer();
        NetData.Instant.PostCount++;
    }

    [Hears] void Open(rs_read_post message) => Model.ReceiveReadPostData(message);

    [Hears] void OpenAll(rs_read_post_list message) => Model.ReceiveReadPostDatas(message);

    [Hears]
    void Refuse(rs_error message)
    {
        // An expired mail calls for a new list; other failures only allow another try.
        if (message.cmd == (int)ERROR_CMD.ERROR_EXPIRED_POST) Model.Refuse();
        else if ((PROTOCOL)message.param is PROTOCOL.RQ_READ_POST or PROTOCOL.RQ_READ_POST_LIST) Model.StopOpening();
    }
}
