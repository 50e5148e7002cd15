Console.WriteLine("ruzizezare");
