/*
 * Passes the server's mail messages on to the mail model and keeps the count of mails. Pages
 * gather in the model until End takes them together and publishes them.
 */
namespace Felthaven.Game.Rankings;

/// <summary>Mails.</summary>
sealed partial class MailAnswers : Answers
{
    static ReceivePostMenuModel Model => ReceivePostMenuModel.Instant;

    [Hears] void Page(rs_post_list message) => Model.Add(message);

    [Hears]
    void End(rs_post_list_end message)
    {
        List<PostDatas> mails = Model.TakeAll();
        ReferenceManager.ReceivedPostData(mails);
        NetData.Instant.PostCount = mails.Count;
    }

    [Hears] void Count(rs_post_count message) => NetData.Instant.PostCount = message.postCount;

    [Hears]
    void New(rs_new_post message)
    {
        PopupManager.Instant.AddNewPostPopup();
        // Counts on from the last known number, until Count or End replaces it.
        NetData.Instant.PostCount++;
    }

    [Hears] void Open(rs_read_post message) => Model.ReceiveReadPostData(message);

    [Hears] void OpenAll(rs_read_post_list message) => Model.ReceiveReadPostDatas(message);
}
