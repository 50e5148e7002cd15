using Ruzizezare.Trainer;

var options = new Options(args);
switch (options.Command)
{
    case "train":
        new Training(options).Run();
        break;
    case "ladder":
        Ladder.Run(options);
        break;
    case "speed":
        Ladder.Speed();
        break;
    default:
        Console.WriteLine("""
            train   [--seed 1] [--cores 2] [--games 6000000] [--races 1500000] [--short 1000000]   learns and writes the weights
            ladder  [--games 1000]   plays against simpler players
            """);
        break;
}
