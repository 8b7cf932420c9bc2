System.Console.WriteLine("Lumo Zelta");
