/*
 * Keeps a player's letters until they are opened or run out, and answers the client's requests to
 * count, list and open them. New letters enter All through Add; Take moves an opened one to
 * Opened, and the next sign-in turns Opened into Unheard. Open and OpenAll both go through Take,
 * so goods are handed over in one place, while a letter from Unheard only has its answer repeated.
 */
using Felthaven.Core.Data.Records;
using Felthaven.Server.Goods;
using Felthaven.Server.Profile;

namespace Felthaven.Server.Mail;

/// <summary>A player's mails. Opening one hands over what it brings, and removes it.</summary>
[StorageName("Mailbox"), FormerProperties("Jammed")]
public sealed class Mailbox : PlayerPart
{
    const int OnePage = 50;

    /// <summary>How many opened mails fit into one message.</summary>
    const int OneAnswer = 500;

    static readonly TimeSpan kept = TimeSpan.FromDays(30);

    /// <summary>The oldest first.</summary>
    public List<Letter> All { get; set; } = [];

    /// <summary>Opened since the player signed in.</summary>
    public List<Letter> Opened { get; set; } = [];

    /// <summary>
    /// Mails opened before the last login. If the connection broke, the client may have missed the answer, and asks for them again.
    /// </summary>
    public List<Letter> Unheard { get; set; } = [];

    /// <summary>
    /// Overwrites the letter's serial and end, so a caller needn't set them. Appending is what
    /// keeps All in order of age.
    /// </summary>
    public void Add(Letter letter)
    {
        letter.Serial = Context.NewSerial();
        letter.Ends = Context.Seconds + (long)kept.TotalSeconds;
        All.Add(letter);
        Owner.Send(new rs_new_post());
    }

    /// <summary>Called when the player signs in.</summary>
    public void Welcome()
    {
        (Unheard, Opened) = (Opened, []);
        SendCount();
    }

    /// <summary>Also removes mails that have expired.</summary>
    public void SendCount()
    {
        // A letter whose end equals the current second is already gone; Take draws the same line.
        All.RemoveAll(letter => letter.Ends <= Context.Seconds);
        Owner.Send(new rs_post_count { postCount = All.Count });
    }

    [Answers]
    public static void Count(RequestContext context, rq_post_count _) => context.Player.Get<Mailbox>().SendCount();

    [Answers]
    public static void List(RequestContext context, rq_post_list _)
    {
        Mailbox box = context.Player.Get<Mailbox>();
        box.All.RemoveAll(letter => letter.Ends <= context.Seconds);
        int page = 0;
        // Newest first, with pages counted from 0: 120 letters make pages 0, 1 and 2 with 50, 50
        // and 20. An empty box sends no page, just the end message below.
        foreach (Letter[] letters in Enumerable.Reverse(box.All).Chunk(OnePage)) context.Answer(Page(context, page++, letters));
        context.Answer(new rs_post_list_end());
    }

    [Answers]
    public static void Open(RequestContext context, rq_read_post asked)
    {
        // Take has already handed over the goods when the answer is built. Its null becomes a
        // refusal here, whereas OpenAll marks the single letter as failed and goes on.
        Letter letter = context.Player.Get<Mailbox>().Take(asked.postSerial) ?? throw new RefusedException(Refusal.MailGone);
        var (type, index, first, second) = letter.Contents;
        context.Answer(
            new rs_read_post { postSerial = letter.Serial, postType = type, itemIndex = index, itemParam1 = first, itemParam2 = second });
    }

    [Answers]
    public static void OpenAll(RequestContext context, rq_read_post_list asked)
    {
        const int Done = 0, Failed = 1;
        Mailbox box = context.Player.Get<Mailbox>();
        // Without Distinct, a serial asked for twice would succeed and then be reported as failed
        // too. 1,200 different serials bring three answers, of 500, 500 and 200.
        foreach (long[] serials in asked.postSerial.Distinct().Chunk(OneAnswer)) context.Answer(Answer(serials));
        // Chunk yields nothing for an empty request, so the client gets its empty answer here.
        if (asked.postSerial.Count == 0) context.Answer(new rs_read_post_list());

        rs_read_post_list Answer(long[] serials)
        {
            rs_read_post_list answer = new();
            foreach (long serial in serials) Add(answer, serial);
            return answer;
        }

        void Add(rs_read_post_list answer, long serial)
        {
            Letter? letter = box.Take(serial);
            // A failed letter still adds an entry with default values to each list, since the
            // client can match the lists by position only.
            var (type, index, first, second) = letter?.Contents ?? default;
            answer.result.Add(letter == null ? Failed : Done);
            answer.postSerial.Add(serial);
            answer.postType.Add(type);
            answer.itemIndex.Add(index);
            answer.itemParam1.Add(first);
            answer.itemParam2.Add(second);
        }
    }

    /// <summary>Opens a mail; null if there is none with this serial, or it has expired.</summary>
    Letter? Take(long serial)
    {
        // The end isn't checked here, because the goods were handed over when the letter was first
        // opened. Removing it means that the answer is repeated once.
        if (Unheard.Find(letter => letter.Serial == serial) is { } unheard)
        {
            Unheard.Remove(unheard);
            // Shows what was drawn back then instead of drawing again.
            if (unheard.Coupon != 0) Owner.ShowReward(RewardKind.ShopReward, unheard.Coupon, unheard.Drawn);
            return unheard;
        }

        if (All.Find(letter => letter.Serial == serial && letter.Ends > Context.Seconds) is not { } letter) return null;
        // Once moved to Opened, the letter can't be found by a second request until the next
        // sign-in, so it can't pay twice.
        All.Remove(letter);
        Opened.Add(letter);
        if (letter.Gift != null) letter.Gift.GiveTo(Owner);
        else
        {
            // The draw is stored in the letter, as a repeated answer after the next sign-in has to
            // show the same items.
            letter.Drawn = Drops.OfBox(Context, Context.Row<BS_SHOPTABLE>(letter.Coupon).shop_ItemIndex);
            Owner.Reward(RewardKind.ShopReward, letter.Coupon, letter.Drawn);
        }

        return letter;
    }

    /// <summary>Empty for mail from the game itself, and for a sender whose account is deleted.</summary>
    static rs_user_info SenderOf(RequestContext context, Letter letter)
    {
        try
        {
            return PlayerInfo.Of(context, letter.From);
        }
        catch (RefusedException)
        {
            return new();
        }
    }

    /// <summary>
    /// Fills parallel lists: entries at the same position describe the same letter, so each pass
    /// must add to all of them.
    /// </summary>
    static rs_post_list Page(RequestContext context, int number, Letter[] letters)
    {
        rs_post_list page = new() { pageIndex = number };
        foreach (Letter letter in letters)
        {
            rs_user_info from = SenderOf(context, letter);
            var (type, index, first, second) = letter.Contents;
            page.postSerial.Add(letter.Serial);
            page.fromSerial.Add(from.userSerial);
            page.fromNickName.Add(from.nickname);
            page.fromProfile.Add(from.profile);
            page.message.Add(letter.Text);
            page.grade.Add(from.grade);
            page.lv.Add(from.lv);
            page.sendType.Add(0);
            page.postType.Add(type);
            page.itemIndex.Add(index);
            page.itemParam1.Add(first);
            page.itemParam2.Add(second);
            page.remainTime.Add(letter.Ends - context.Seconds);
        }

        return page;
    }
}
