/*
 * Damages, swaps, deletes or moves the server's SQLite file, its write-ahead log and its spare
 * copy (.intact.db), and checks that balances and accounts survive. The tests follow one pattern:
 * change something, do the harm either between two servers through Restart or under a running one,
 * let time pass so that the server notices, then look at the log and sign in again. Many look
 * twice with a restart between, since a right answer from memory doesn't prove that the file is
 * right. A new player has 3000 Gold, from which the expected amounts follow. Server time moves
 * through PassSeconds and SkipHours, but work on other threads takes real time, which PassUntil
 * allows for.
 */
using Felthaven.Server.Money;
using Felthaven.Server.Requests;
using Felthaven.Server.Storage;
using Microsoft.Data.Sqlite;

namespace Felthaven.Server.Tests.Storage;

/// <summary>Whatever happens to the server's file, players keep their money and their accounts.</summary>
public sealed class DamageTests : ServerTest
{
    /// <summary>
    /// PlaceOfEdition is the offset of the user version in the header of an SQLite file, a
    /// four-byte number with the highest byte first. DeletedAccount is the result of signing in to
    /// an account that was deleted.
    /// </summary>
    const int Sector = 512, DeletedAccount = 12, PlaceOfEdition = 60;

    /// <summary>
    /// Each way has a name, which the tests put into their comparisons so that a failure tells
    /// which one it was. The sector is found by rounding down: place 1300 / 512 * 512 = 1024.
    /// "Gold\":" has six characters, so + 6 is the first digit of the amount, and + 7 is the P of
    /// Purse in "Player.Purse".
    /// </summary>
    public static TheoryData<string, Action<FileStream>> Ways => new()
    {
        { "cut in the middle", static file => file.SetLength(file.Length / 2) },
        { "emptied", static file => file.SetLength(0) },
        { "its first sector is gone", static file => Zero(file, 0) },
        { "another file's text", static file => file.Write("Hello!"u8) },
        { "a sector of accounts is gone", static file => Zero(file, Find(file, "Gold") / Sector * Sector) },
        { "another digit", static file => Put(file, Find(file, "Gold\":") + 6, (byte)'9') },
        { "another name", static file => Put(file, Find(file, "Player.Purse") + 7, (byte)'N') },
    };

    [Theory, MemberData(nameof(Ways))]
    public void Accounts_come_back_from_the_last_intact_copy(string way, Action<FileStream> damage)
    {
        TestGame anna = SignIn("Anna's computer");
        Server.RunCommand($"money {anna.Serial} gold 5000");
        // The damage is done while no server runs, so the next one meets it at its start.
        Restart(() => Damage(damage));
        Assert.Contains("is damaged", Assert.Single(Log), StringComparison.Ordinal);
        Log.Clear();
        // 3000 at the beginning and 5000 by the command.
        Assert.Equal((way, 8000), (way, SignInAgain(anna).SignInWith(anna.Ids).coin));
        // The number of the last account must have come back too, or Ben would get Anna's.
        Assert.NotEqual(anna.Serial, SignIn("Ben's computer").Serial);
        Assert.True(File.Exists(Path.ChangeExtension(Database, ".damaged-1.db")));
    }

    [Theory, MemberData(nameof(Ways))]
    public void A_server_whose_file_is_damaged_while_it_runs_loses_no_account(string way, Action<FileStream> damage)
    {
        TestGame anna = SignIn("Anna's computer"), gone = SignIn("Emma's computer");
        SignInMany(from: 0, to: 50);
        // The changes below come after this start, so they are newer than a copy made at it. A new
        // balance, a new account and a deleted one must each outlast the damage.
        Restart();
        anna = SignInAgain(anna);
        Server.RunCommand($"money {anna.Serial} gold 5000");
        TestGame ben = SignIn("Ben's computer");
        Server.RunCommand($"money {ben.Serial} gold 700");
        SignInAgain(gone).Ask(new rq_unregist_account());
        PassSeconds(1);
        Damage(damage);
        // Further accounts make the server write to the damaged file.
        SignInMany(from: 50, to: 55);
        PassSeconds(1);
        // Only a shorter file is noticed at once: otherwise the server still has every byte in memory.
        if (way is "cut in the middle" or "emptied") Assert.Contains("nobody has lost anything", Log[^1], StringComparison.Ordinal);
        // The first run asks the server that has mended its file, the second one a server that has
        // to read what was mended.
        for (int run = 0; run < 2; run++)
        {
            Assert.Equal((way, 8000), (way, SignInAgain(anna).SignInWith(anna.Ids).coin));
            Assert.Equal((way, 3700), (way, SignInAgain(ben).SignInWith(ben.Ids).coin));
            // The deleted account must stay deleted, and not return from an older copy.
            Assert.Equal((way, DeletedAccount), (way, SignInAgain(gone).SignInWith(gone.Ids).result));
            Restart();
        }

        Log.Clear();

        void SignInMany(int from, int to)
        {
            for (int others = from; others < to; others++) SignIn($"Computer {others}").Disconnect();
        }
    }

    [Fact]
    public void An_older_file_in_the_place_of_the_one_in_use_takes_nothing_back()
    {
        // Four files beside the one in use: the server's own spare copy, a file from before this
        // run, one from this run, and a name from which to move a file into place.
        string copy = Path.ChangeExtension(Database, ".intact.db"), lastRuns = Database + ".last",
            thisRuns = Database + ".this", moved = Database + ".moved";
        TestGame anna = SignIn("Anna's computer");
        Restart(() => File.Copy(Database, lastRuns));
        MakeCheckpoint(1);
        File.Copy(Database, thisRuns);
        int gold = 3000;
        // Overwriting changes the bytes of the file that the server has open. Moving, as in the
        // last two cases, puts a different file under its name.
        Replace("the file of the last run", () => Overwrite(lastRuns));
        Replace("a file of this run, just as long", () => Overwrite(thisRuns));
        Replace("the copy", () => Overwrite(copy));
        Replace("another server's file, with a larger number", () =>
        {
            Overwrite(thisRuns);
            // 0x7F in the highest byte makes this file's number far larger than that of the file
            // in use, so the larger number alone must not win.
            Damage(static file => Put(file, PlaceOfEdition, 0x7F));
        });
        Replace("the copy itself", () => File.Move(copy, Database, overwrite: true));
        Replace("another file", () =>
        {
            File.Copy(thisRuns, moved);
            File.Move(moved, Database, overwrite: true);
        });

        void Overwrite(string from) => File.WriteAllBytes(Database, File.ReadAllBytes(from));

        void Replace(string way, Action replace)
        {
            // Without and with a checkpoint, because the changes are either still in the log or
            // already in the lost file. Each call adds 100 and then 200 Gold: 3000 becomes 3100,
            // then 3300.
            foreach (bool hasCheckpoint in (bool[])[false, true])
            {
                Server.RunCommand($"money {anna.Serial} gold 100");
                gold += 100;
                // The balance serves as the score, since it is new each time and so really changes
                // the rows.
                if (hasCheckpoint) MakeCheckpoint(gold);
                replace();
                // At first the file can't be put aside, as if the program that has copied it still had it open.
                string inTheWay = Path.ChangeExtension(Database, ".damaged-1.db");
                // A folder with the name that the damaged file should get keeps it from being
                // moved. It is done just the first time, as later the name is taken by a real
                // file.
                if (!File.Exists(inTheWay))
                {
                    Directory.CreateDirectory(inTheWay);
                    PassSeconds(1);
                    Directory.Delete(inTheWay);
                }

                // Before the server looks at the file again, a request comes that reads and changes it.
                if (hasCheckpoint) Server.RunCommand($"money {anna.Serial} gold 100");
                if (hasCheckpoint) gold += 100;
                PassSeconds(1);
                // As long as SQLite's log holds all changes since the start, some of these files do no harm.
                if (hasCheckpoint) Assert.Equal((way, true), (way, Log[^1].Contains("nobody has lost anything", StringComparison.Ordinal)));
                Log.Clear();
                for (int run = 0; run < 2; run++)
                {
                    Assert.Equal((way, hasCheckpoint, gold), (way, hasCheckpoint, SignInAgain(anna).SignInWith(anna.Ids).coin));
                    Restart();
                }
            }
        }

        // Makes so many changes that the server moves them from the write-ahead log into the file.
        void MakeCheckpoint(int score)
        {
            Server.Do(context =>
            {
                for (int number = 1; number < 5000; number++) context.SetScore("Test", number, score);
            });
            // With a write-ahead log, SQLite writes to the main file at a checkpoint, so a new
            // write time shows that one has happened.
            DateTime before = File.GetLastWriteTimeUtc(Database);
            PassUntil(() => File.GetLastWriteTimeUtc(Database) != before);
            Thread.Sleep(100);
            PassSeconds(1);
        }
    }

    /// <summary>Earlier releases have left the same number in all files.</summary>
    [Fact]
    public void A_backup_by_an_earlier_release_in_the_place_of_its_last_file_takes_nothing_back()
    {
        string backup = Database + ".backup";
        TestGame anna = SignIn("Anna's computer");
        // Sets the number to 0 and takes the backup while no server runs, so that the file is
        // complete without a log.
        Restart(() =>
        {
            Damage(MakeEarlier);
            File.Copy(Database, backup);
        });
        Server.RunCommand($"money {anna.Serial} gold 5000");
        // The file in use gets the number 0 again, and so the number can't tell it from the
        // backup.
        Restart(() => Damage(MakeEarlier));
        File.WriteAllBytes(Database, File.ReadAllBytes(backup));
        PassSeconds(1);
        Assert.Contains("nobody has lost anything", Log[^1], StringComparison.Ordinal);
        Log.Clear();
        Assert.Equal(8000, SignInAgain(anna).SignInWith(anna.Ids).coin);

        static void MakeEarlier(FileStream file)
        {
            file.Position = PlaceOfEdition;
            file.Write(new byte[sizeof(int)]);
        }
    }

    /// <summary>The server still has every byte in memory, but after a kill the next one would have to do with the last copy.</summary>
    [Fact]
    public void Damage_in_the_middle_of_a_running_servers_file_is_mended_before_the_server_ends()
    {
        TestGame anna = SignIn("Anna's computer");
        // The long text fills a part of the file that holds no accounts.
        Server.Do(static context => context.Get<Ballast>().Text = new('x', 100_000));
        Restart();
        Server.RunCommand($"money {anna.Serial} gold 5000");
        // Find gives the start of 512 x in a row, and Zero clears exactly 512 bytes, so nothing
        // but this text is hit.
        Damage(static file => Zero(file, Find(file, new('x', Sector))));
        PassUntil(() => Log.Count >= 2);
        Assert.Contains("nobody has lost anything", Log[^1], StringComparison.Ordinal);
        Log.Clear();
        // Reads the whole text again, the cleared part included.
        Server.Do(static context => Assert.Equal(100_000, context.Get<Ballast>().Text.Length));
        Assert.Equal(8000, SignInAgain(anna).SignInWith(anna.Ids).coin);
    }

    /// <summary>After a kill, the next server looks for the latest changes in the write-ahead log beside the file.</summary>
    [Theory, InlineData("the file is moved"), InlineData("the log is deleted"), InlineData("a backup's log is put there")]
    public void A_killed_server_has_lost_nothing_though_its_file_was_parted_from_the_log(string way)
    {
        TestGame anna = SignIn("Anna's computer");
        Restart();
        // SQLite finds the log by its name: that of the file with -wal behind it.
        string log = Database + "-wal", backup = log + ".backup";
        File.Copy(log, backup);
        File.SetLastWriteTimeUtc(backup, DateTime.UtcNow.AddDays(-1));
        Server.RunCommand($"money {anna.Serial} gold 5000");
        switch (way)
        {
            case "the file is moved":
                // The path still leads to the same data through the link, but the file itself now
                // lies under another name than its log.
                File.Move(Database, Database + ".elsewhere");
                File.CreateSymbolicLink(Database, Database + ".elsewhere");
                break;
            case "the log is deleted":
                File.Delete(log);
                break;
            default:
                File.Move(backup, log, overwrite: true);
                break;
        }

        PassSeconds(1);
        Assert.Contains("nobody has lost anything", Log[^1], StringComparison.Ordinal);
        Log.Clear();
        string killed = Database + ".killed";
        // Copies file and log while the first server still runs. That is what a kill would leave,
        // because nothing has been closed or tidied up.
        foreach (string part in (string[])["", "-wal"]) File.Copy(Database + part, killed + part);
        using GameServer next = new(Data, Settings, killed, TimeProvider.System, new Random(1), Log.Add);
        next.Do(context => Assert.Equal(8000, context.PlayerOf(anna.Serial).Purse.Gold));
    }

    /// <summary>
    /// Checking a large copy takes many seconds. Here the check finds damage, so that the test can see what the file held meanwhile.
    /// </summary>
    [Fact]
    public void The_copy_has_all_that_has_happened_since_before_it_is_checked()
    {
        Server.Do(static context => context.Get<Ballast>().Text = new('x', 100_000));
        Restart();
        // Stored after the start, and so later than the copy that the server made then.
        Server.Do(static context => context.Get<Ballast>(1).Text = "new");
        // Damages the spare copy, so that its check fails once it is needed.
        using (FileStream copy = File.Open(Path.ChangeExtension(Database, ".intact.db"), FileMode.Open))
            Zero(copy, Find(copy, new('x', Sector)));
        File.Delete(Database);
        PassSeconds(1);
        Assert.Contains("begin anew", Log[1], StringComparison.Ordinal);
        Log.Clear();
        using FileStream replacement = File.OpenRead(Path.ChangeExtension(Database, ".damaged-2.db"));
        // The quotes are part of how the text is stored. Find gives -1 if it isn't there.
        Assert.True(Find(replacement, "\"new\"") > 0);
    }

    /// <summary>Until there is room, the server goes on with the file that it has open.</summary>
    [Fact]
    public void The_copy_in_the_place_of_the_file_takes_nothing_back_without_room_for_another_copy()
    {
        TestGame anna = SignIn("Anna's computer");
        Restart();
        Server.RunCommand($"money {anna.Serial} gold 5000");
        string copy = Path.ChangeExtension(Database, ".intact.db"), room = copy + ".new";
        // A folder with the name of the new copy takes its place, so making one fails until the
        // folder is deleted.
        Directory.CreateDirectory(room);
        File.Move(copy, Database, overwrite: true);
        PassSeconds(1);
        // Real time for another thread to try and fail, before the server's next second looks at
        // the result.
        Thread.Sleep(100);
        PassSeconds(1);
        // A refused request has the purse read again.
        Server.Do(context =>
        {
            // The exception must undo this one piece of Gold. If it stayed, or if the purse were
            // read from the older file, the sum at the end wouldn't be 8700.
            context.PlayerOf(anna.Serial).Purse.Gold++;
            throw new RefusedException();
        });
        Server.RunCommand($"money {anna.Serial} gold 700");
        Directory.Delete(room);
        PassSeconds(1);
        Assert.Contains("nobody has lost anything", Log[^1], StringComparison.Ordinal);
        Log.Clear();
        Restart();
        Assert.Equal(8700, SignInAgain(anna).SignInWith(anna.Ids).coin);
    }

    /// <summary>Somebody renames the folder, and back again while the server makes the accounts anew under the old name.</summary>
    [Fact]
    public void A_folder_that_comes_back_takes_nothing_back()
    {
        TestGame anna = SignIn("Anna's computer");
        Restart();
        Server.RunCommand($"money {anna.Serial} gold 5000");
        string folder = Path.GetDirectoryName(Database)!, away = folder + ".away";
        Directory.Move(folder, away);
        // Also makes the missing folder above it. With a folder in place of its log, a new file
        // can't be used under the old name.
        Directory.CreateDirectory(Database + "-wal");
        PassSeconds(1);
        Directory.Delete(folder, recursive: true);
        // The old folder returns with the file that the server had open, including the 5000 Gold.
        Directory.Move(away, folder);
        PassSeconds(1);
        Assert.Contains("nobody has lost anything", Log[^1], StringComparison.Ordinal);
        Log.Clear();
        Assert.Equal(8000, SignInAgain(anna).SignInWith(anna.Ids).coin);
    }

    /// <summary>Some backups cut the times of what they read to whole seconds, and some network drives show a time late.</summary>
    [Fact]
    public void Files_that_only_get_another_time_are_left_alone()
    {
        SignIn("Anna's computer");
        Restart();
        // Both files keep their bytes and get yesterday's time, so a time alone must not pass for
        // damage.
        foreach (string file in (string[])[Database, Path.ChangeExtension(Database, ".intact.db")])
            File.SetLastWriteTimeUtc(file, DateTime.UtcNow.AddDays(-1));
        PassSeconds(1);
        Assert.Empty(Log);
        Assert.False(File.Exists(Path.ChangeExtension(Database, ".damaged-1.db")));
    }

    [Fact]
    public void A_link_to_the_file_isnt_taken_for_another_file()
    {
        string target = Database + ".elsewhere";
        // The link is made between two servers, so the new one opens its file through it from the
        // start.
        Restart(() =>
        {
            File.Move(Database, target);
            File.CreateSymbolicLink(Database, target);
        });
        PassSeconds(2);
        Assert.Empty(Log);
        Assert.False(File.Exists(Path.ChangeExtension(Database, ".damaged-1.db")));
    }

    [Fact]
    public void Changes_of_all_sizes_are_made_again_after_damage()
    {
        const int Objects = 30;
        // A fixed seed gives the same changes in each run, so a failure can be repeated.
        Random random = new(1);
        string[] texts = new string[Objects];
        Array.Fill(texts, "");
        SignIn("Anna's computer");
        Restart();
        for (int damage = 0; damage < 3; damage++)
        {
            for (int change = 0; change < 300; change++)
            {
                int number = random.Next(Objects);
                // A quarter of the changes are empty texts. The others are shorter than a random
                // power of two from 2 to 131,072, so short texts are frequent and long ones still
                // occur.
                string text = texts[number] = random.Next(4) == 0
                    ? ""
                    : new((char)random.Next('a', 'z'), random.Next(1 << random.Next(1, 18)));
                Server.Do(context =>
                {
                    // An empty text stands for no object at all. Reading a removed one gives a new
                    // object with an empty Text, so the comparison below holds for both.
                    if (text == "") context.Remove(context.Get<Ballast>(number));
                    else context.Get<Ballast>(number).Text = text;
                });
            }

            Damage(static file => file.SetLength(file.Length / 2));
            PassSeconds(1);
            Assert.Contains("nobody has lost anything", Log[^1], StringComparison.Ordinal);
            Log.Clear();
            // Read from the file, not from the server's memory.
            Restart();
            Server.Do(context => Assert.Equal(texts, Enumerable.Range(0, Objects).Select(number => context.Get<Ballast>(number).Text)));
            Assert.Empty(Log);
        }
    }

    /// <summary>Journals left over from the lost file must not spoil the copy.</summary>
    [Theory, InlineData(false), InlineData(true)]
    public void A_missing_file_is_made_from_the_copy(bool whileItRuns)
    {
        TestGame anna = SignIn("Anna's computer");
        Restart();
        anna = SignInAgain(anna);
        Server.RunCommand($"money {anna.Serial} gold 5000");
        // With the file and its copy both gone, the running server has to make them anew from what
        // it still has open. The 700 that follow must reach the new files.
        if (whileItRuns)
        {
            File.Delete(Database);
            File.Delete(Path.ChangeExtension(Database, ".intact.db"));
            PassSeconds(1);
            Server.RunCommand($"money {anna.Serial} gold 700");
        }

        // The second loss shows that there is a copy again after the first has been used.
        for (int run = 0; run < 2; run++)
        {
            Restart(() =>
            {
                File.Delete(Database);
                // SQLite would look into journals with these names when it opens the file.
                foreach (string journal in new[] { "-wal", "-journal" }) File.WriteAllText(Database + journal, "of another file");
            });
            Assert.Equal(whileItRuns ? 8700 : 8000, SignInAgain(anna).SignInWith(anna.Ids).coin);
        }

        // A missing file must be reported as missing and not as damaged.
        Assert.All(Log, static line => Assert.DoesNotContain("damaged (", line, StringComparison.Ordinal));
        Assert.Contains("is missing. The accounts are as they were at", Log[0], StringComparison.Ordinal);
        Log.Clear();
    }

    /// <summary>The copy takes the damaged file's place, so from then on there is none until a new one is made.</summary>
    [Fact]
    public void A_copy_that_had_no_room_is_made_before_the_next_damage()
    {
        TestGame anna = SignIn("Anna's computer");
        Restart();
        string copy = Path.ChangeExtension(Database, ".intact.db"), room = copy + ".new";
        Directory.CreateDirectory(room);
        Damage(static file => file.SetLength(file.Length / 2));
        PassSeconds(2);
        // The copy has been moved into the place of the damaged file, and the folder has kept a
        // new one from being made.
        Assert.False(File.Exists(copy));
        Directory.Delete(room);
        // Ten minutes after the server has noticed that the last try failed on another thread.
        PassUntil(() => File.Exists(copy), seconds: 60);
        PassSeconds(1);
        Damage(static file => file.SetLength(file.Length / 2));
        PassSeconds(1);
        // The second damage must find the new copy. Beginning anew would mean that there was none.
        Assert.DoesNotContain(Log, static line => line.Contains("begin anew", StringComparison.Ordinal));
        Log.Clear();
        Assert.Equal(3000, SignInAgain(anna).SignInWith(anna.Ids).coin);
    }

    /// <summary>The server still has every byte of the file in memory, and copies that.</summary>
    [Fact]
    public void A_file_that_is_cut_loses_nothing_if_there_was_no_room_for_a_copy_since_the_start()
    {
        TestGame anna = SignIn("Anna's computer");
        string room = Path.ChangeExtension(Database, ".intact.db") + ".new";
        // The folder is there before the server starts, so no copy can be made at the start, and
        // the later changes have none to fall back on.
        Restart(() => Directory.CreateDirectory(room));
        Server.RunCommand($"money {anna.Serial} gold 5000");
        Directory.Delete(room);
        Damage(static file => file.SetLength(file.Length / 2));
        PassSeconds(1);
        Assert.Contains("nobody has lost anything", Log[^1], StringComparison.Ordinal);
        Log.Clear();
        Assert.Equal(8000, SignInAgain(anna).SignInWith(anna.Ids).coin);
    }

    /// <summary>A large file isn't checked before the server starts, or nobody could sign in for a minute.</summary>
    [Theory, InlineData(true), InlineData(false)]
    public void Damage_to_a_large_file_is_noticed_while_the_server_runs(bool isReadFirst)
    {
        TestGame anna = SignIn("Anna's computer"), ben = SignIn("Ben's computer");
        Server.Do(static context => context.Get<Ballast>().Text = new('x', 70_000_000));
        Server.RunCommand($"money {anna.Serial} gold 5000");
        // Turns the stored 8000 into 9000, which can still be read as a balance, so nothing but a
        // check of the content can find it.
        Restart(() => Damage(static file => Put(file, Find(file, "Gold\":8") + 6, (byte)'9')));
        // Nothing is reported yet, as the check comes after the start.
        Assert.Empty(Log);
        ben = SignInAgain(ben);
        // A request that needs the purse before the check is through must get 8000 and not the
        // changed 9000.
        if (isReadFirst) Server.Do(context => Assert.Equal(8000, context.PlayerOf(anna.Serial).Purse.Gold));
        PassUntil(() => Log.Count >= 2);
        Assert.Contains("is damaged", Log[0], StringComparison.Ordinal);
        Log.Clear();
        PassSeconds(1);
        // Ben was connected while the file was replaced. The server has cut his connection, and he
        // has to sign in again.
        Assert.False(ben.IsConnected);
        Assert.Equal((8000, 3000), (SignInAgain(anna).SignInWith(anna.Ids).coin, SignInAgain(ben).SignInWith(ben.Ids).coin));
        Server.RunCommand($"money {anna.Serial} gold 700");
        Restart(() => File.Delete(Database));
        Assert.Contains("is missing", Assert.Single(Log), StringComparison.Ordinal);
        Log.Clear();
        // The file was deleted, so the 700 Gold given after the repair must have come from the new
        // copy.
        Assert.Equal(8700, SignInAgain(anna).SignInWith(anna.Ids).coin);
    }

    [Fact]
    public void A_running_server_renews_its_copy_every_day()
    {
        TestGame anna = SignIn("Anna's computer");
        string copy = Path.ChangeExtension(Database, ".intact.db"), backup = Database + ".backup";
        for (int day = 0; day < 3; day++)
        {
            Server.RunCommand($"money {anna.Serial} gold 1000");
            DateTime before = File.GetLastWriteTimeUtc(copy);
            // An hour more than a day, so that the renewal is due. The wait after it is for the
            // thread that writes the copy.
            SkipHours(25);
            PassUntil(() => File.GetLastWriteTimeUtc(copy) != before);
        }

        File.Copy(copy, backup);
        Server.RunCommand($"money {anna.Serial} gold 700");
        // The daily copy takes the place of the file, with no other copy left. 3000 + 3 * 1000 =
        // 6000 without the last 700 shows that the copy itself was read.
        Restart(() =>
        {
            File.Delete(copy);
            File.Move(backup, Database, overwrite: true);
        });
        Assert.Equal(6000, SignInAgain(anna).SignInWith(anna.Ids).coin);
    }

    /// <summary>Even before the first one has stored anything.</summary>
    [Fact]
    public void A_server_that_has_ended_no_longer_misses_its_file()
    {
        Server.Dispose();
        Directory.Delete(Path.GetDirectoryName(Database)!, recursive: true);
        // A second Dispose must do nothing, even with the folder gone.
        Server.Dispose();
        Assert.Empty(Log);
    }

    [Fact]
    public void A_second_server_cant_use_the_file()
    {
        Restart();
        Assert.Throws<IOException>(() => new GameServer(Data, Settings, Database, TimeProvider.System, new Random(1), Log.Add));
    }

    [Fact]
    public void Nobody_gets_the_first_players_account_when_the_last_number_is_lost()
    {
        TestGame anna = SignIn("Anna's computer");
        // Removes the object that counts the serials. The next number must then follow from the
        // accounts that exist.
        Server.Do(static context => context.Remove(context.Get<Serials>()));
        Assert.True(SignIn("Ben's computer").Serial > anna.Serial);
    }

    /// <summary>
    /// Otherwise a log that has filled the disk would keep all requests failing for ever, even if the file has room for its changes.
    /// </summary>
    [Fact]
    public void On_a_full_disk_all_changes_are_moved_from_the_write_ahead_log_into_the_file()
    {
        const int DiskFull = 13;
        SignIn("Anna's computer");
        DateTime before = File.GetLastWriteTimeUtc(Database);
        // 13 is SQLite's code for a full disk. Do doesn't pass the exception on but has it logged,
        // hence the single line.
        Server.Do(static _ => throw new SqliteException("The disk is full.", DiskFull));
        Assert.Single(Log);
        Log.Clear();
        PassUntil(() => File.GetLastWriteTimeUtc(Database) != before);
        // PassUntil gives up without an error, so the result has to be checked once more.
        Assert.NotEqual(before, File.GetLastWriteTimeUtc(Database));
    }

    /// <summary>People copy the file without its log, or tidy away the log that a killed server has left.</summary>
    [Fact]
    public void After_a_minute_the_file_has_all_changes_without_its_write_ahead_log()
    {
        TestGame anna = SignIn("Anna's computer");
        Server.RunCommand($"money {anna.Serial} gold 5000");
        PassSeconds(61);
        // Another thread does it, which may come late on a busy machine. The server's own time must not go on meanwhile: after a day there
        // is a copy anyway.
        Assert.True(SpinWait.SpinUntil(HasAll, TimeSpan.FromMinutes(1)));

        bool HasAll()
        {
            using FileStream file = File.Open(Database, FileMode.Open, FileAccess.ReadWrite, FileShare.ReadWrite);
            // Reads the main file alone. Changes that are still in the log don't show here.
            return Find(file, "Gold\":8000") > 0;
        }
    }

    /// <summary>Lets time pass until another thread has done its work, which can take minutes on a busy machine.</summary>
    void PassUntil(Func<bool> isSo, double seconds = 1)
    {
        // Each turn moves the server's time by the given seconds and the real time by ten
        // milliseconds. After 15 real minutes the loop ends silently, so callers must check the
        // outcome themselves.
        for (DateTime end = DateTime.UtcNow.AddMinutes(15); !isSo() && DateTime.UtcNow < end; Thread.Sleep(10)) PassSeconds(seconds);
    }

    /// <summary>
    /// Opens the file with full sharing, so that this also works while the server has it open.
    /// </summary>
    void Damage(Action<FileStream> damage)
    {
        using FileStream file = File.Open(Database, FileMode.Open, FileAccess.ReadWrite, FileShare.ReadWrite);
        damage(file);
    }

    static void Zero(FileStream file, long place)
    {
        file.Position = place;
        file.Write(new byte[Sector]);
    }

    static void Put(FileStream file, long place, byte value)
    {
        file.Position = place;
        file.WriteByte(value);
    }

    /// <summary>
    /// Gives the last place of the text, or -1. It reads as many bytes as the file has from the
    /// current position, so the stream must be freshly opened, and it stands at the end afterwards.
    /// Zero and Put therefore set their position first.
    /// </summary>
    static long Find(FileStream file, string text)
    {
        byte[] all = new byte[file.Length];
        file.ReadExactly(all);
        return all.AsSpan().LastIndexOf(System.Text.Encoding.ASCII.GetBytes(text));
    }

    /// <summary>
    /// Stored like the server's own objects, to fill the file with text of a chosen length. The
    /// tests rely on Text being empty in a new object.
    /// </summary>
    [StorageName("Ballast")]
    sealed class Ballast : Entity
    {
        public string Text { get; set; } = "";
    }
}
