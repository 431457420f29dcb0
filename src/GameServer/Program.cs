Console.WriteLine("Rokkaku");
