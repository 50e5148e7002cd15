using Ruzizezare.Bench;

if (args is [EmptyWindow.Word])
{
    EmptyWindow.Show();
    return;
}

// Runs the benchmarks whose names contain the argument, or all of them. Meant for a release build: dotnet run -c Release
var wanted = args.FirstOrDefault() ?? "";
foreach (var type in typeof(IBenchmark).Assembly.GetTypes().Where(type => type.IsClass && type.IsAssignableTo(typeof(IBenchmark))))
{
    if (!type.Name.Contains(wanted, StringComparison.OrdinalIgnoreCase)) continue;
    Console.WriteLine(type.Name);
    ((IBenchmark)Activator.CreateInstance(type)!).Run();
}
