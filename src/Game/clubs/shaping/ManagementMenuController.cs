/*
 * Lets the leader edit the club on a ClubForm and act on its members in a list beside it. InitData
 * fills both from MyClubMenuModel, then Reload asks the server for newer data, which OnMembers
 * puts in the list. A new name or emblem from the pop-ups changes only the card until Save sends
 * it. Removing, handing over and disbanding first ask the player, then send a request. The answers
 * come back as events, where result 0 means success and other known results only lead to a message
 * and, in places, a reload.
 */
namespace Felthaven.Game.Clubs.Shaping;

/// <summary>Here the leader edits the club's texts, removes members, and hands the club over or disbands it.</summary>
public sealed partial class ManagementMenuController : Controller
{
    const int ListHeight = 482;

    readonly ServerCall<rs_guild_member_list_end> asking;
    readonly ServerCall<rs_guild_change_info> saving;
    readonly ServerCall<rs_guild_change_emblem> changingEmblem;
    readonly ServerCall<rs_kick_guild_member> removing;
    readonly ServerCall<rs_delegate_master> handingOver;
    readonly ServerCall<rs_leave_guild> disbanding;
    readonly ClubForm form;
    readonly RowList<ClubMemberRow> list;
    readonly Label people = new("", TextStyles.Detail)
    {
        At = ClubForm.Sheet.Place(204, 502),
        Sizing = TextSizing.Shrink,
        Size = (368, 22),
    };

    /// <summary>
    /// The page's own copy of the members. The list finds its rows here by place, so list.Count has
    /// to be set again whenever this changes.
    /// </summary>
    List<ClubMemberData> members = [];
    /// <summary>
    /// The marked member, or null. ShowMembers looks it up again by UserSerial, since the list may
    /// hold other objects after a reload.
    /// </summary>
    ClubMemberData? chosen;
    /// <summary>
    /// Name and words are saved by one request and the emblem by another, so each answer clears
    /// only its own flags.
    /// </summary>
    bool areWordsEdited, isNameEdited, isEmblemEdited;

    public ManagementMenuController()
    {
        On = false;
        asking = new(this);
        saving = new(this);
        changingEmblem = new(this);
        // Without an answer the page can't tell whether the member is gone, so it asks for the
        // list again.
        removing = new(this) { Covers = true, IfLost = Reload };
        handingOver = new(this) { Covers = true, IfLost = Reload };
        disbanding = new(this) { Covers = true, IfLost = ServerCall.LoginShowsResult };
        form = new ClubForm((Say.Emblem, OpenEmblems), static () => ReferenceManager.ShowClubNameRegisterPopup(isCreationMenu: false))
        {
            Edited = () => areWordsEdited = true,
            At = ClubMenuController.LeftCardPlace,
            Children =
            [
                people,
                new MenuButton(Say.Save, ButtonKind.Primary)
                {
                    Name = "Save",
                    Width = 368,
                    At = ClubForm.Sheet.Place(204, 548),
                    Clicked = Save,
                },
            ],
        };
        list = new(ClubMemberRow.RowWidth, ListHeight, ClubMemberRow.Step, () => new ClubMemberRow { Chosen = Choose })
        {
            At = new(852, -333),
            Fill = (row, place) => row.Show(members[place], members[place] == chosen),
            KeyOf = place => members[place].UserSerial,
            TrackAway = Space.Near,
        };
        Children =
        [
            new SceneObject("Page")
            {
                Position = ClubMenuController.Corner,
                Children =
                [
                    form, list,
                    new MenuButton(Say.DisbandClub) { Name = "Disband", Width = 252, TopLeft = (456, 636), Clicked = AskToDisband },
                    new MenuButton(Say.MakeLeader) { Name = "Make leader", Width = 252, TopLeft = (726, 636), Clicked = AskToHandOver },
                    new MenuButton(Say.Remove) { Name = "Remove", Width = 252, TopLeft = (996, 636), Clicked = AskToRemove },
                ],
            },
        ];
    }

    /// <summary>Whether there are unsaved changes.</summary>
    public bool IsEdited => areWordsEdited || isNameEdited || isEmblemEdited;

    static MyClubMenuModel Model => MyClubMenuModel.Instant;

    protected override void InitData()
    {
        ClubData club = Model.MyClubData;
        form.Show(club);
        // Stays after form.Show, so that filling the fields can't leave the page marked as edited.
        areWordsEdited = isNameEdited = isEmblemEdited = false;
        // Otherwise ShowMembers would find the member marked at the last visit and mark it again.
        chosen = null;
        list.Wait();
        ShowMembers();
        // Members may have joined or left since the player opened the club menu.
        Reload();
    }

    [Hears]
    void OnMembers(rs_guild_member_list_end message)
    {
        // Nothing is read from the message itself: ShowMembers takes the members from the model,
        // which has to be filled by then.
        if (IsActive) ShowMembers();
    }

    void ShowMembers()
    {
        ClubData club = Model.MyClubData;
        string checkIns = $"{Say.CheckedInToday(club.NewAttendanceCount)}, {Say.Before(club.OldAttendanceCount)}";
        people.Text = $"{club.MemberText} · {Texts.Get(Say.CheckedIn)}: {checkIns}";
        // A copy, because OnRemoved takes members out of this list and the model's list shouldn't
        // change with it.
        members = [.. Model.ClubManagementMembers];
        // The search still uses the old choice, as the field is assigned only afterwards. If
        // nobody was chosen, or the member has left, the result is null.
        chosen = members.Find(member => member.UserSerial == chosen?.UserSerial);
        list.Count = members.Count;
    }

    static void OpenEmblems()
    {
        if (PAM.Instant.isClubEmblemChangeEnable) ReferenceManager.ShowClubEmblemRegisterPopup();
    }

    [Hears(nameof(ReferenceManager.ChangedClubName))]
    void OnName(string name)
    {
        if (!IsActive) return;
        // Compared with the name in the model, so going from "Oak" to "Elm" sets the flag and
        // going back to "Oak" clears it.
        isNameEdited = name != Model.MyClubData.Name;
        // Starts from form.Club and not from the model, so an emblem chosen earlier but not saved
        // yet stays on the card.
        form.ShowHead(form.Club with { Name = name });
    }

    [Hears(nameof(ReferenceManager.ChangedClubEmblem))]
    void OnEmblem(int emblem)
    {
        if (!IsActive) return;
        isEmblemEdited = emblem != Model.MyClubData.Emblem;
        form.ShowHead(form.Club with { Emblem = emblem });
    }

    void Save()
    {
        ClubData club = form.Club;
        // The name and texts are sent on every save, but the emblem only if it differs. The two
        // answers come separately, in OnSaved and OnEmblemSaved, and one can fail while the other
        // succeeds.
        saving.On_rq_guild_change_info(club.Name, club.Description, club.Notice, (byte)(club.IsAutoJoin ? 1 : 0));
        if (isEmblemEdited) changingEmblem.On_rq_guild_change_emblem(club.Emblem);
    }

    [Hears(nameof(ReferenceManager.GuildInfoChangeData))]
    void OnSaved(rs_guild_change_info answer)
    {
        const int Sentence = 22000469, Last = 6;
        // Results 0 to 6 have a sentence, with the keys 22000469 to 22000475. Others are ignored.
        if (!IsActive || answer.result is < 0 or > Last) return;
        Toast($"{Sentence + answer.result}");
        if (answer.result != 0) return;
        // The emblem's flag is left alone, because OnEmblemSaved decides about that.
        areWordsEdited = isNameEdited = false;
        Reload();
    }

    [Hears(nameof(ReferenceManager.GuildEmblemChangeData))]
    void OnEmblemSaved(rs_guild_change_emblem answer)
    {
        // The result code is the index, so the order matters: 0 is success, 3 is a price the
        // club's leader can't pay.
        string[] sentences = [Say.TheEmblemHasBeenChanged, Say.NoClubOfYourOwn, Say.OnlyTheLeaderCanChange, Say.YouCantAffordThisChange];
        if (!IsActive || answer.result < 0 || answer.result >= sentences.Length) return;
        Toast(sentences[answer.result]);
        if (answer.result != 0) return;
        isEmblemEdited = false;
        Reload();
    }

    /// <summary>Asks for the members, and for the club's name and emblem, which the pop-ups need.</summary>
    void Reload() => asking.On_rq_guild_info(Model.MyClubData.GuildSerial, "");

    void Choose(long player)
    {
        // The row reports only a serial number. The refresh makes the list compare its rows with
        // the new choice and move the mark.
        chosen = members.Find(member => member.UserSerial == player);
        list.Refresh();
    }

    void AskToRemove() => AskAboutMember(
        Say.PleaseChooseAMemberFirst, Say.TheLeaderCantBeRemoved, Say.RemoveThisMemberFromTheClub, removing.On_rq_kick_guild_member);

    void AskToHandOver() => AskAboutMember(
        Say.ChooseAMemberToLead, Say.ThisMemberIsTheLeaderAlready, Say.MakeThisMemberTheNewLeader, HandOver);

    void HandOver(long member)
    {
        // A successful handover leaves this page, and unsaved changes would be lost with it. In
        // that case the player answers a second question after the first.
        if (IsEdited) Ask(Say.LeaveWithoutSaving, () => handingOver.On_rq_delegate_master(member));
        else handingOver.On_rq_delegate_master(member);
    }

    void AskAboutMember(string nobody, string leader, string question, Action<long> request)
    {
        // The member is held in a local variable, so the request goes to the one the question was
        // about, even if a reload changes the choice while the box is open.
        if (chosen is not { } member) Toast(nobody);
        else if (member.IsClubMaster) Toast(leader);
        else Ask(question, () => request(member.UserSerial));
    }

    [Hears(nameof(ReferenceManager.KickGuildMemberData))]
    void OnRemoved(rs_kick_guild_member answer)
    {
        const int Sentence = 22000482, Last = 3;
        if (answer.result is < 0 or > Last) return;
        Toast($"{Sentence + answer.result}");
        // The message is shown even if the player has left the page, but the list is touched only
        // while it is open.
        if (answer.result != 0 || !IsActive) return;
        // Takes the row away at once instead of waiting for the reload. Clearing the choice keeps
        // the buttons from acting on somebody who is no longer a member.
        members.RemoveAll(member => member.UserSerial == answer.userSerial);
        chosen = null;
        list.Count = members.Count;
        Reload();
    }

    [Hears(nameof(ReferenceManager.ChangeGuildMasterData))]
    void OnHandedOver(rs_delegate_master answer)
    {
        const int Sentence = 22000488, Last = 3;
        if (answer.result is < 0 or > Last) return;
        Toast($"{Sentence + answer.result}");
        if (answer.result == 0) ReferenceManager.ShowMyClubMenuFromManagement();
    }

    /// <summary>
    /// Disbanding uses the same request as leaving a club, which is why the answer arrives as
    /// rs_leave_guild.
    /// </summary>
    void AskToDisband() => Ask(Say.DisbandTheClubThisCant, disbanding.On_rq_leave_guild);

    [Hears(nameof(ReferenceManager.LeaveGuildData))]
    void OnDisbanded(rs_leave_guild answer)
    {
        // A result without a sentence gives null, and the answer is then ignored.
        string? sentence = answer.result switch
        {
            0 => Say.TheClubHasBeenDisbanded,
            1 => Say.YouAreNotInAClub,
            2 => Say.AClubWithMembersCant,
            3 => Say.ThisIsntPossibleDuringAClub,
            4 => Say.ThisIsntPossibleRightNowPlease,
            _ => null,
        };
        if (!IsActive || sentence == null) return;
        Toast(sentence);
        if (answer.result == 0) ReferenceManager.ShowNoClubMenuFromClubManagement();
        else Reload();
    }

    static void Toast(string key) => PopupManager.Instant.AddToastMsg(null, Texts.Get(key));

    /// <summary>
    /// Colours the accept button as dangerous for every question on this page. If no box comes
    /// back, there is no button to colour and the assignment is skipped.
    /// </summary>
    static void Ask(string question, Action then) =>
        PopupManager.Instant.AddMsgBoxOkCancel(then, null, Texts.Get(question), Wording.YES, Wording.NO, instantCallback: true)
            ?.AcceptButton.Kind = ButtonKind.Danger;
}
