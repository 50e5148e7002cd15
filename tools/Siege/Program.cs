/*
 * Picks a trial by the command line, runs it and prints its figures: a full house, people who
 * click at random, or, with neither asked for, a crowd, a hostile client and a crash one after the
 * other. Given the serve flag, the program is the server process instead. Results pass through
 * Print, which also sets the exit code returned at the end.
 */
using Microsoft.Extensions.Configuration;
using Ruzizezare.Server;
using Ruzizezare.Siege;

// Must come before the options are read, as these arguments go by position. Without a third one,
// midnight is null.
if (args is [ServerProcess.ServeFlag, var dataFolder, .. var midnight])
{
    await ServerProcess.ServeAsync(dataFolder, midnight.FirstOrDefault());
    return 0;
}

// Tries the server's patience and prints what became of it. Everything runs on this machine.
var options = new ConfigurationBuilder().AddCommandLine(args).Build();
var seed = options.GetValue("seed", Environment.TickCount);
Console.WriteLine($"seed {seed}");

if (options.GetValue("house", 0) is > 1 and var guests)
{
    var house = await new FullHouse(guests, seed, options.GetValue("past", 0), options.GetValue("midnight", false)).FillAsync(TimeSpan.FromMinutes(options.GetValue("minutes", 1.0)));
    Print(house, house.IsGood, house.Disagreements);
    return Environment.ExitCode;
}
if (options.GetValue("people", 0) is > 0 and var people)
{
    var walks = People.LetWalk(options.GetValue("seed", 1), people, options.GetValue("steps", 400), options.GetValue("threads", Environment.ProcessorCount));
    Print(walks, walks.IsGood, walks.Troubles);
    Console.WriteLine($"Never seen: {(walks.NeverSeen.Count == 0 ? "nothing" : string.Join(", ", walks.NeverSeen))}");
    return Environment.ExitCode;
}
await using (var server = await GameServer.StartAsync(new ServerSettings { Haste = 1000, Seed = seed, Log = Console.Error.WriteLine }))
{
    var crowd = await new Crowd(server, seed).PlayAsync(options.GetValue("games", 1000), options.GetValue("players", 50));
    Print(crowd, crowd.IsGood, crowd.Disagreements);
}
var hostile = await new HostileClient(seed).AttackAsync(options.GetValue("frames", 1000));
Print(hostile, hostile.IsGood, hostile.Harm);
var crash = await Crash.RunAsync();
Print(crash, crash.IsGood, crash.Disagreements);
return Environment.ExitCode;

static void Print(object figures, bool isGood, IReadOnlyList<string> details)
{
    const int MaxDetails = 10;
    Console.WriteLine($"{(isGood ? "good" : "BAD ")}  {figures}");
    foreach (var detail in details.Take(MaxDetails))
        Console.WriteLine(detail);
    // Set but not cleared here, so one bad trial fails the whole run even when later ones are
    // good.
    if (!isGood)
        Environment.ExitCode = 1;
}
