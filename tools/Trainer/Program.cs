/*
 * Picks one of the trainer's jobs by the first word on the command line and runs it to its end.
 * Options supplies the numbers, with a default for each one that isn't named.
 */
using Ruzizezare.Trainer;

var options = new Options(args);
switch (options.Command)
{
    case "train":
        new Training(options).Run();
        break;
    case "ladder":
        Ladder.Climb((int)options.Get("games", 1000));
        break;
    case "exam":
        Exam.Run((int)options.Get("games", 20_000));
        break;
    case "month":
        await Month.PlayAsync((int)options.Get("players", 8), (int)options.Get("cores", 2));
        break;
    // A missing command arrives here as an empty string, just like an unknown word.
    default:
        // The defaults for ladder, month and exam are repeated here by hand and must change
        // together with those above.
        Console.WriteLine("""
            train   [--seed 1] [--cores 2] [--races 300000] [--games 6000000] [--short 600000]
                    learns from its own games and writes the weights; with 0 a network stays as it is
            ladder  [--games 1000]    plays against simpler players and between the levels
            month   [--players 8] [--cores 2]
                    plays a month on a real server with so many people of each kind, and prints what it did to them
            exam    [--games 20000]   compares the chances seen with what came true, and times decisions
            """);
        break;
}
